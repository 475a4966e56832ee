/** Where the store's texts lie. A change is whole or not at all, and durable once its promise resolves. */
export interface Shelf {
  read(key: string): Promise<string | undefined>;
  /** Nobody else writes the key between the read and the write. No text takes the key away. */
  change(key: string, change: (text: string | undefined) => string | undefined): Promise<void>;
  keys(): Promise<string[]>;
}
