import type { InputSignal, Type } from '@angular/core';

/**
 * Gets all pages by name from `shell/page-registry.ts`, which adds `pages` to this interface. So the compiler checks
 * each `pages.push('ThatPage', …)`, and no file here imports a page.
 */
export interface Register {}

type Registry = Register extends { pages: infer Pages } ? Pages : never;
export type PageName = keyof Registry;
/** Each page's file has a class of the page's name. */
export type Loaders = { [N in PageName]: () => Promise<Record<N, Type<unknown>>> };

type PageOf<N extends PageName> =
  Awaited<ReturnType<Registry[N]>> extends Record<N, new () => infer Page> ? Page : never;
type Inputs<P> = {
  [K in keyof P as P[K] extends InputSignal<infer _T> ? K : never]: P[K] extends InputSignal<infer T> ? T : never;
};
type Optional<T> = { [K in keyof T as undefined extends T[K] ? K : never]?: T[K] };
type Needed<T> = { [K in keyof T as undefined extends T[K] ? never : K]: T[K] };

/** One type for all pages, so that the compiler works out each page's parameters only once. */
type AllParams = { [N in PageName]: Needed<Inputs<PageOf<N>>> & Optional<Inputs<PageOf<N>>> };
type AllGiven = {
  [N in PageName]: Partial<Params<N>> extends Params<N> ? [params?: Params<N>] : [params: Params<N>];
};

/** The inputs of a page are its parameters. An input whose type includes `undefined` can be left out. */
export type Params<N extends PageName> = AllParams[N];

/** What a dialog passes to its own `close`; undefined when it was closed without an answer. */
export type Answer<N extends PageName> = PageOf<N> extends { close: (answer?: infer A) => void } ? A : unknown;

export type Given<N extends PageName, Option> = [...given: AllGiven[N], option?: Option];

/** What the browser's history keeps of a page. */
export interface PageState {
  page: PageName;
  params?: object;
}
