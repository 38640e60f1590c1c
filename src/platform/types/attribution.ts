export type ConversionData = { is_first_launch?: unknown } & Record<string, unknown>;
export type DeepLinkResult = { status: string; deepLinkStatus: string; data?: Record<string, unknown> | null };
type AttributionOptions = {
  devKey: string;
  appId: string;
  isDebug: boolean;
  onInstallConversionDataListener: boolean;
  onDeepLinkListener: boolean;
  /** Seconds to wait for the answer about tracking (iOS). */
  timeToWaitForATTUserAuthorization: number;
};
/** Tells where an install came from. */
export type Attribution = {
  onInstallConversionData(listener: (result: { data?: ConversionData | null }) => void): () => void;
  onDeepLink(listener: (result: DeepLinkResult) => void): () => void;
  initSdk(options: AttributionOptions): Promise<string>;
};
