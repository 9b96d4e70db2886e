interface AppVersionPlugin {
  getVersionNumber(): Promise<string>;
}

/** The version of the phone app that this page runs in; nothing on the web, or when the phone doesn't tell. */
export async function appVersionNumber(): Promise<string | undefined> {
  const { cordova } = globalThis as { cordova?: { getAppVersion?: AppVersionPlugin } };
  return cordova?.getAppVersion?.getVersionNumber().catch(() => undefined);
}
