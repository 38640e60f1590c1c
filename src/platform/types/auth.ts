export type AuthUser = {
  readonly uid: string;
  readonly isAnonymous: boolean;
  readonly displayName: string | null;
  readonly email: string | null;
  readonly photoURL: string | null;
  readonly providerData: {
    providerId: string;
    uid: string;
    displayName?: string | null;
    email?: string | null;
    photoURL?: string | null;
  }[];
  readonly metadata: { creationTime?: string };
  getIdToken(forceRefresh?: boolean): Promise<string>;
  delete(): Promise<void>;
};

export type Auth = { readonly currentUser: AuthUser | null };
export type AuthCredential = { readonly providerId: string };
export type UserCredential = { readonly user: AuthUser };

export type AuthSdk = {
  auth(): Auth;
  /** Calls first with the stored user or none, then at every change, in order and never synchronously. */
  onAuthStateChanged(auth: Auth, listener: (user: AuthUser | null) => void): () => void;
  signInAnonymously(auth: Auth): Promise<UserCredential>;
  signInWithCredential(auth: Auth, credential: AuthCredential): Promise<UserCredential>;
  signInWithCustomToken(auth: Auth, customToken: string): Promise<UserCredential>;
  signInWithEmailAndPassword(auth: Auth, email: string, password: string): Promise<UserCredential>;
  /** Fails with "auth/email-already-in-use" for a known address. */
  createUserWithEmailAndPassword(auth: Auth, email: string, password: string): Promise<UserCredential>;
  signOut(auth: Auth): Promise<void>;
  /** Fails with "auth/user-mismatch" when the credential is another person's. */
  reauthenticateWithCredential(user: AuthUser, credential: AuthCredential): Promise<UserCredential>;
  /** `currentUser` is another record afterwards. */
  updateProfile(user: AuthUser, profile: { displayName: string }): Promise<void>;
  AppleAuthProvider: { credential(identityToken: string, nonce?: string): AuthCredential };
  GoogleAuthProvider: { credential(idToken: string): AuthCredential };
};
