import { callService } from './request';

export type Provider = 'apple.com' | 'google.com';
export type Person = { id: string; name: string; email: string; about: string };

/** The made-up people of the local services. */
export const getPeople = (): Promise<Person[]> => callService<Person[]>('auth/people');

/** What the provider gives the app as proof of the person. */
export async function getPersonToken(provider: Provider, person: string): Promise<string> {
  return (await callService<{ token: string }>('auth/person-token', { provider, person })).token;
}
