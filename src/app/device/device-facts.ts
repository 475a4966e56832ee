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
