/*
 * Connects a Toggle to one push topic, with the value and the setter both coming from useTopic.
 */
import type { Topic } from '@/notifications/topicsStorage';
import { useTopic } from '@/notifications/useTopic';
import { Toggle } from './Toggle';

export function ToggleTopic({ title, topic }: { title: string; topic: Topic }) {
  const [isOn, setOn] = useTopic(topic);
  return <Toggle title={title} toggle={isOn} onChange={setOn} />;
}
