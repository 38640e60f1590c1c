export { useOpenEventChat, type EventChat } from './openEventChat';
