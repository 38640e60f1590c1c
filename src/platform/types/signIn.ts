export type AppleRequest = { requestedOperation: number; requestedScopes: number[] };
export type AppleRequestResponse = {
  identityToken: string | null;
  nonce: string;
  /** Known from a person's first sign-in until the app is closed. */
  fullName: string | null;
};
export type AppleAuth = {
  readonly Operation: { readonly LOGIN: number };
  readonly Scope: { readonly EMAIL: number; readonly FULL_NAME: number };
  readonly Error: { readonly CANCELED: string };
  /** Rejects with the code `Error.CANCELED` when the person closes the window. */
  performRequest(request: AppleRequest): Promise<AppleRequestResponse>;
};

export type GoogleSignInResponse =
  | { type: 'success'; data: { idToken: string | null } }
  | { type: 'cancelled'; data: null };
export type GoogleSignIn = {
  configure(options: { webClientId: string }): void;
  hasPlayServices(options?: { showPlayServicesUpdateDialog: boolean }): Promise<boolean>;
  signIn(): Promise<GoogleSignInResponse>;
  revokeAccess(): Promise<null>;
  signOut(): Promise<null>;
};
