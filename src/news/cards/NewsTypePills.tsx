/*
 * Draws the feed's filters as a row of pills. It keeps no selection itself: the caller holds the
 * value and gets the new one through onChange.
 */
import { UnderlineTabs } from '@/components/UnderlineTabs';
import { useTranslate, type TextKey } from '@/core/shared/text';
import type { NewsFilter } from '../feed/useGetNews';

/**
 * The pills appear in this order. The tabs get no ids but these, which is what the cast in
 * onSelect relies on. Labels stay keys until drawing, when the translation is at hand.
 */
const PILLS: { id: NewsFilter; label: TextKey }[] = [
  { id: 'all', label: 'newsList.filter.all' },
  { id: 'post', label: 'newsList.filter.posts' },
  { id: 'news', label: 'newsList.filter.news' },
  { id: 'poll', label: 'newsList.filter.polls' },
  { id: 'video', label: 'newsList.filter.videos' },
];

type NewsTypePillsProps = { value: NewsFilter; onChange: (value: NewsFilter) => void };

/** Chooses which posts the feed shows. */
export function NewsTypePills({ value, onChange }: NewsTypePillsProps) {
  const t = useTranslate();
  return (
    <UnderlineTabs
      variant="pill"
      bar={false}
      tabs={PILLS.map(({ id, label }) => ({ id, label: t(label) }))}
      selectedId={value}
      onSelect={(id) => onChange(id as NewsFilter)}
    />
  );
}
