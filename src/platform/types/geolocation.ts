export type Position = { latitude: number; longitude: number };

type PositionOptions = {
  enableHighAccuracy: boolean;
  /** Milliseconds after which the request fails. */
  timeout: number;
};

export type Geolocation = {
  /** Asks for no permission: without one it fails. */
  getCurrentPosition(options: PositionOptions): Promise<Position>;
};
