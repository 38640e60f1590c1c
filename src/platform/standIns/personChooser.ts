import { getPeople, type Person, type Provider } from '../localServices/people';
import { systemUi } from './systemUi';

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
