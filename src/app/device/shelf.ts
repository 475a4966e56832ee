/**
 * Where the store keeps its texts. A change is saved completely or not at all, and is safe when its promise resolves.
 */
export interface Shelf {
  read(key: string): Promise<string | undefined>;
  /** Nobody else can write the key between reading and writing. When `change` returns undefined, the key is removed. */
  change(key: string, change: (text: string | undefined) => string | undefined): Promise<void>;
  keys(): Promise<string[]>;
}
