import { globSync, readFileSync } from 'node:fs';
import { basename, dirname } from 'node:path';
import type { Page } from '@playwright/test';

/** One call of the app to the phone. */
interface Call {
  callbackId: string;
  pluginId: string;
  methodName: string;
  options: Record<string, never> & { path?: string; data?: string; value?: number; eventName?: string };
}

/**
 * A pretend Android phone. The app's files lie on it, and the app talks to it through the makers' own bridge, about
 * just those plugins and methods that Android's project has; only what would happen behind them is played here.
 */
export class Phone {
  /** By folder and name, as they would lie in the app's own folder. */
  readonly files = new Map<string, string>();
  /** What the app asked of the phone, but for its files: "App.minimizeApp {}". */
  readonly asked: string[] = [];
  /** How large its reader wants the letters. */
  letters = 1;
  /** How much the web view enlarges them by itself. */
  zoom = 1;
  private listeners: { event: string; callbackId: string }[] = [];
  private readonly page: Page;

  constructor(page: Page) {
    this.page = page;
  }

  /** The app's pages come from the phone, all else from the league. */
  async install(league: string) {
    await this.page.route(/^https:\/\/(localhost|service\.velmora\.example)\//, async (route) => {
      const { pathname, search } = new URL(route.request().url());
      await route.fulfill({ response: await route.fetch({ url: league + pathname + search }) });
    });
    await this.page.exposeFunction('phone', (call: Call) => this.answer(call));
    await this.page.addInitScript(`
      const answer = (result) => result && Capacitor.fromNative(result);
      window.androidBridge = { postMessage: (call) => void phone(JSON.parse(call)).then(answer) };
      ${readFileSync('node_modules/@capacitor/android/capacitor/src/main/assets/native-bridge.js', 'utf8')}
      Capacitor.PluginHeaders = ${JSON.stringify(plugins())};
    `);
  }

  /** Also after the app was closed. */
  async openApp() {
    this.listeners = [];
    await this.page.goto('/');
  }

  async pressBack() {
    const told = this.listeners.filter(({ event }) => event === 'backButton');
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

/** The plugins in Android's project with their methods, as the phone would tell them to the page. */
function plugins() {
  const project = readFileSync('android/app/capacitor.build.gradle', 'utf8');
  const packages = [...project.matchAll(/':capacitor-(.+)'/g)].map(([, name]) => name);
  const sources = globSync(`node_modules/@capacitor/{${packages.join()}}/android/src/main/**/*Plugin.{java,kt}`);
  return sources.map((file) => {
    const code = readFileSync(file, 'utf8');
    const methods = [...code.matchAll(/@PluginMethod(?:\(.*?\))?\s+(?:override )?(?:public void|fun) (\w+)/g)];
    return {
      name: /@CapacitorPlugin\(\s*name = "(\w+)"/.exec(code)![1],
      methods: [
        ...methods.map(([, name]) => ({ name, rtype: 'promise' })),
        { name: 'addListener', rtype: 'callback' },
        { name: 'removeListener', rtype: 'callback' },
      ],
    };
  });
}
