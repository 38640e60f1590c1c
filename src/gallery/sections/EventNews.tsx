/*
 * Loads upcoming events, past events and news in one query and shows them the way a person's page
 * does. The chosen filter only picks from what is already loaded, so changing it sends no new
 * request.
 */
import { useQuery } from '@tanstack/react-query';
import { useState } from 'react';
import { ScrollView } from 'react-native';
import { Card } from '@/components/Card';
import { ProcessingDots } from '@/components/processing';
import { EventNews as News } from '@/events';
import { api } from '@/services/api';
import { SmallText } from '@/theme/texts/texts';
import { ChoiceRow } from '../ChoiceRow';

const choices = ['all', 'events', 'past', 'posts'];

async function load() {
  // The three requests run side by side, and if one fails the whole load fails.
  const [upcoming, past, posts] = await Promise.all([
    api.events({ type: 'upcoming', limit: 8 }, {}),
    api.events({ type: 'past', limit: 8 }, {}),
    api.news({ limit: 8, posttype: 'news' }, {}),
  ]);
  return { upcoming: upcoming.data.data, past: past.data.data, posts: posts.data.data };
}

/** What happened around somebody, as their page shows it. */
export default function EventNews() {
  const [choice, setChoice] = useState('all');
  const { data, error } = useQuery({ queryKey: ['gallery', 'event news'], queryFn: load, retry: false });
  // Data is checked first, so a later failed refresh leaves the loaded news in place.
  if (!data) return <Card>{error ? <SmallText>{error.message}</SmallText> : <ProcessingDots />}</Card>;
  // 'events' keeps upcoming and past, 'past' keeps only the past ones, and 'posts' keeps no
  // events.
  const upcoming = choice === 'all' || choice === 'events' ? data.upcoming : [];
  return (
    <ScrollView>
      <ChoiceRow id="gallery_event_news" choices={choices} chosen={choice} onChoose={setChoice} />
      <News
        entityTitle="Somebody"
        events={choice === 'posts' ? [] : [...upcoming, ...data.past]}
        posts={choice === 'all' || choice === 'posts' ? data.posts : []}
      />
    </ScrollView>
  );
}
