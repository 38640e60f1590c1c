import { callService } from './localServices/request';
import { systemUi } from './systemUi';

export type Provider = 'apple.com' | 'google.com';
export type Person = { id: string; name: string; email: string; about: string };

/** The made-up people of the local services. */
export const getPeople = (): Promise<Person[]> => callService<Person[]>('auth/people');

/** Stands for the account window of Apple or Google; null when it is closed. */
export async function choosePerson(provider: Provider): Promise<Person | null> {
  const people = await getPeople();
  return new Promise((resolve) => {
    systemUi.show({
      look: 'sheet',
      title: provider === 'apple.com' ? 'Sign in with Apple' : 'Choose an account',
      buttons: [
        ...people.map(({ name, about }) => ({ text: name ? `${name} (${about})` : about })),
        { text: 'Cancel', style: 'cancel' },
      ],
      isCancelable: true,
      onAnswer: (index = people.length) => resolve(people[index] ?? null),
    });
  });
}

/** What the provider gives the app as proof of the person. */
export async function getPersonToken(provider: Provider, person: string): Promise<string> {
  return (await callService<{ token: string }>('auth/person-token', { provider, person })).token;
}
