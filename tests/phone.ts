import { globSync, readFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import { type BrowserContext, expect } from '@playwright/test';

/** One call of the app to the phone. */
interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, never> & { path?: string; data?: string; value?: number; eventName?: string };
}

/**
 * Where the plugins of each system have their names and methods, and where the system's bridge takes the app's calls.
 */
const SYSTEMS = {
  android: {
    sources: 'android/src/main/**/*Plugin.{java,kt}',
    name: /@CapacitorPlugin\(\s*name = "(\w+)"/,
    methods: /@PluginMethod(?:\(.*?\))?\s+(?:override )?(?:public void|fun) (\w+)/g,
    bridge: 'window.androidBridge = { postMessage: (call) => take(JSON.parse(call)) };',
  },
  ios: {
    sources: 'ios/Sources/**/*Plugin.swift',
    name: /jsName = "(\w+)"/,
    methods: /CAPPluginMethod\(name: "(\w+)"/g,
    bridge: 'window.webkit = { messageHandlers: { bridge: { postMessage: take } } };',
  },
};
export type System = keyof typeof SYSTEMS;

/**
 * A pretend phone. The app's files are on it, and the app calls it through Capacitor's real bridge. It has only the
 * plugins and methods of the phone projects; what they do is imitated here.
 */
export class Phone {
  /** The files in the app's own folder, by folder and name. */
  readonly files = new Map<string, string>();
  /** The app's calls, except those for files: "App.minimizeApp {}". */
  readonly asked: string[] = [];
  /** The font size that the user has set on the phone; 1 is normal. */
  letters = 1;
  /** How much the web view enlarges the letters by itself. */
  zoom = 1;
  /** What the app's content policy has blocked. */
  readonly refused: string[] = [];
  private listeners: { event: string; callbackId: string }[] = [];
  private readonly context: BrowserContext;

  constructor(context: BrowserContext) {
    this.context = context;
  }

  private get page() {
    return this.context.pages()[0]!;
  }

  /** The app's pages come from the phone, everything else from the league while there is a network. */
  async install(league: string, system: System = 'android') {
    let isOffline = false;
    const setOffline = this.context.setOffline.bind(this.context);
    this.context.setOffline = (offline) => setOffline((isOffline = offline));
    await this.context.route(/^https:\/\/(localhost|service\.velmora\.example)\//, async (route) => {
      const { host, pathname, search } = new URL(route.request().url());
      if (isOffline && host !== 'localhost') return route.abort('internetdisconnected');
      // A phone has the app's files uncompressed. Compressing them here would hold up the pages of a busy machine.
      const from = { 'x-forwarded-proto': 'https', 'x-forwarded-host': host };
      const headers = { ...route.request().headers(), ...from, 'accept-encoding': 'identity' };
      await route.fulfill({ response: await route.fetch({ url: league + pathname + search, headers }) });
    });
    this.context.on('console', (message) => {
      if (message.text().includes('Content Security Policy')) this.refused.push(message.text());
    });
    await this.context.exposeFunction('phone', (call: Call) => this.answer(call));
    await this.context.addInitScript(`
      const answer = (result) => result && Capacitor.fromNative(result);
      const take = (call) => void phone(call).then(answer);
      ${SYSTEMS[system].bridge}
      window.Capacitor = { Plugins: {} };
      ${readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8')}
      Capacitor.PluginHeaders = ${JSON.stringify(pluginsOf(system))};
    `);
  }

  /** Opens the app, also after it was closed. */
  async openApp() {
    this.listeners = [];
    await this.page.goto('/');
  }

  async pressBack() {
    const listening = () => this.listeners.filter(({ event }) => event === 'backButton');
    // The app begins to listen a moment after its first page is there.
    await expect.poll(listening).not.toEqual([]);
    const told = listening();
    const results = told.map(({ callbackId }) => ({ callbackId, success: true, data: { canGoBack: true } }));
    await this.page.evaluate(`
      ${JSON.stringify(results)}.forEach(Capacitor.fromNative);
      Capacitor.triggerEvent('backbutton', 'document');
    `);
  }

  private answer({ callbackId, pluginId, methodName, options }: Call) {
    const name = `${pluginId}.${methodName}`;
    if (pluginId !== 'Filesystem') this.asked.push(`${name} ${JSON.stringify(options)}`);
    if (options.eventName) return void this.listeners.push({ event: options.eventName, callbackId });
    try {
      return { callbackId, success: true, data: this.does[name]?.(options) ?? {} };
    } catch (error) {
      return { callbackId, success: false, error: { message: String(error) } };
    }
  }

  private readonly does: Partial<Record<string, (options: Call['options']) => object | undefined>> = {
    'Filesystem.readdir': ({ path }) => ({
      files: [...this.files]
        .filter(([file]) => dirname(file) === path)
        .map(([file, text]) => ({ name: basename(file), size: Buffer.byteLength(text) })),
    }),
    'Filesystem.readFile': ({ path }) => ({ data: this.files.get(path!)! }),
    'Filesystem.writeFile': ({ path, data }) => void this.files.set(path!, data!),
    'Filesystem.deleteFile': ({ path }) => void this.files.delete(path!),
    'TextZoom.getPreferred': () => ({ value: this.letters }),
    'TextZoom.set': ({ value }) => void (this.zoom = value!),
    'Device.getInfo': () => ({ operatingSystem: 'android', model: 'Pixel 7', manufacturer: 'Google', osVersion: '15' }),
  };
}

/** The plugins of the phone projects with their methods, in the form in which a phone gives them to the page. */
function pluginsOf(system: System) {
  const { sources, name, methods } = SYSTEMS[system];
  const project = readFileSync('android/app/capacitor.build.gradle', 'utf8');
  const packages = [...project.matchAll(/':capacitor-(.+)'/g)].map(([, name]) => name);
  return globSync(`node_modules/@capacitor/{${packages.join()}}/${sources}`).map((file) => {
    const code = readFileSync(file, 'utf8');
    const listening = ['addListener', 'removeListener'].map((name) => ({ name, rtype: 'callback' }));
    const others = [...code.matchAll(methods)].map(([, name]) => ({ name, rtype: 'promise' }));
    return { name: name.exec(code)![1], methods: [...listening, ...others] };
  });
}
