export type Functions = object;

export type FunctionsSdk = {
  getFunctions(): Functions;
  /** A server function by its name; the call rejects when the function fails. */
  httpsCallable(functions: Functions, name: string): (data?: unknown) => Promise<{ data: unknown }>;
};
