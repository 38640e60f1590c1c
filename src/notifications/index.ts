export { syncEventFollow } from './topics/follows';
export {
  useSetTopic,
  useTopic,
  useTopicSubscribe,
  type SetTopic,
  type TopicSetter,
  type TopicUpdate,
} from './topics/setTopic';
export type { Topic } from './topics/storage';
