export interface DeviceFacts {
  platform?: string;
  model?: string;
  manufacturer?: string;
  /** The version of the operating system. */
  version?: string;
}

const PLATFORMS: Partial<Record<string, string>> = { android: 'Android', ios: 'iOS', mac: 'macOS', windows: 'Windows' };

/** A phone knows its own facts. In a browser they come from the browser's own description, which may be short. */
export async function deviceFacts(): Promise<DeviceFacts> {
  const { Device } = await import('@capacitor/device');
  const { operatingSystem, model, manufacturer, osVersion } = await Device.getInfo();
  return { platform: PLATFORMS[operatingSystem], model, manufacturer, version: osVersion };
}

/** Lines for the support team: on which device a message was written. */
export async function describeDevice(): Promise<string> {
  // The code that asks the phone may be missing when it wasn't loaded before the network was lost.
  const { platform, model, manufacturer, version } = await deviceFacts().catch((): DeviceFacts => ({}));
  return Object.entries({ Platform: platform, Model: model, Manufacturer: manufacturer, Version: version })
    .map(([name, value]) => ` -- ${name} : ${JSON.stringify(value ?? null)}`)
    .join('');
}

/** An id for this installation of the app. */
export async function deviceIdentity() {
  const { Device } = await import('@capacitor/device');
  const [{ identifier }, { isVirtual }] = await Promise.all([Device.getId(), Device.getInfo()]);
  return { id: identifier, isVirtual };
}
