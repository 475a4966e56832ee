export interface DeviceFacts {
  platform?: string;
  model?: string;
  manufacturer?: string;
  /** Of the operating system. */
  version?: string;
}

const PLATFORMS: Partial<Record<string, string>> = { android: 'Android', ios: 'iOS', mac: 'macOS', windows: 'Windows' };

/** From the phone itself; in a browser from what it says about its device, which may be little. */
export async function deviceFacts(): Promise<DeviceFacts> {
  const { Device } = await import('@capacitor/device');
  const { operatingSystem, model, manufacturer, osVersion } = await Device.getInfo();
  return { platform: PLATFORMS[operatingSystem], model, manufacturer, version: osVersion };
}

/** The lines that tell the support people what a message was written on. */
export async function describeDevice(): Promise<string> {
  // Without a network the part that asks the phone may not have arrived.
  const { platform, model, manufacturer, version } = await deviceFacts().catch((): DeviceFacts => ({}));
  return Object.entries({ Platform: platform, Model: model, Manufacturer: manufacturer, Version: version })
    .map(([name, value]) => ` -- ${name} : ${JSON.stringify(value ?? null)}`)
    .join('');
}

/** Tells this installation from others. */
export async function deviceIdentity() {
  const { Device } = await import('@capacitor/device');
  const [{ identifier }, { isVirtual }] = await Promise.all([Device.getId(), Device.getInfo()]);
  return { id: identifier, isVirtual };
}
