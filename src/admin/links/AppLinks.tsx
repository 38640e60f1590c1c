/*
 * Offers links into the app for trying out how paths are resolved: a fixed list, and one link that
 * follows the input. The typed text is both target and label, and it changes with every keystroke.
 */
import { useState } from 'react';
import { LineInput } from '@/components/LineInput';
import { Link } from '@/theme/texts';
import { CardColumn } from '../cards/CardColumn';
import { CardWithCollapsed } from '../cards/CardWithCollapsed';

/**
 * Each path also serves as the React key of its link, so none may occur twice. Posts, events and
 * boxers appear both with a number and with a uuid.
 */
const SAMPLES = [
  '/events/900',
  '/events/120',
  '/events/b11e5464-33d2-4066-bd02-53448891059a',
  '/boxers/112',
  '/boxers/991f1f4b-1ea7-49e1-acfa-d86f5883fd86',
  '/posts/120',
  '/posts/98a39c03-3f01-4d14-a622-f258fd2ab409',
  '/map',
  '/events-filter',
  '/admin-dashboard',
  '/network-logger',
  '/qr',
  '/settings',
  '/user-survey',
  '/sign-in',
];

/** Links into the app, and any other that one types. */
export function AppLinks() {
  const [link, setLink] = useState('/events/120');
  return (
    <CardWithCollapsed title="App links">
      <CardColumn>
        <Link href={link}>{link}</Link>
        <LineInput placeholder="Your app link" value={link} onChangeText={setLink} />
        {SAMPLES.map((sample) => (
          <Link key={sample} href={sample}>
            {sample}
          </Link>
        ))}
      </CardColumn>
    </CardWithCollapsed>
  );
}
