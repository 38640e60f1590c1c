export { useOpenEventChat, type EventChat } from './openEventChat';
export { useChatCount } from './useChatCount';
