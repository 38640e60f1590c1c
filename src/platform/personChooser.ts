import { createListeners } from './listeners';
import { callService } from './localServices/request';

export type Provider = 'apple.com' | 'google.com';
export type Person = { id: string; name: string; email: string; about: string };
export type PersonRequest = { provider: Provider; choose(person: Person | null): void };

const changes = createListeners<PersonRequest | null>();
let current: PersonRequest | null = null;

function show(request: PersonRequest | null): void {
  current = request;
  changes.emit(request);
}

/** What `ChoosePerson` draws. */
export const personRequests = { current: () => current, subscribe: changes.add };

/** The made-up people of the local services. */
export const getPeople = (): Promise<Person[]> => callService<Person[]>('auth/people');

/** Stands for the account window of Apple or Google; null when it is closed. */
export function choosePerson(provider: Provider): Promise<Person | null> {
  current?.choose(null);
  return new Promise((resolve) => {
    show({
      provider,
      choose(person) {
        show(null);
        resolve(person);
      },
    });
  });
}

/** What the provider gives the app as proof of the person. */
export async function getPersonToken(provider: Provider, person: string): Promise<string> {
  return (await callService<{ token: string }>('auth/person-token', { provider, person })).token;
}
