/*
 * Shows a post's description as Markdown; the placeholder is asked for only while loading with no
 * description yet, so a text already known is readable at once.
 */
import { Markdown } from '@/components/markdown';
import { ShowPerformanceComponent } from '@/components/ShowPerformanceComponent';
import { MarkdownPlaceholder } from '@/components/skeletons';

type AboutThisNewsProps = { description: string; loading: boolean };

/** The text of a post. */
export const AboutThisNews = ({ description, loading }: AboutThisNewsProps) => (
  <ShowPerformanceComponent loading={loading && !description} placeholder={<MarkdownPlaceholder />}>
    <Markdown>{description}</Markdown>
  </ShowPerformanceComponent>
);
