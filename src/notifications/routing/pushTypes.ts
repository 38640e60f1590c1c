// Without imports: `npm run push` lists it, too.

/** The types of push messages that lead somewhere, with fields that say where. */
export const PUSH_TYPES = {
  comment_like: 'comment_id, eventId or newsId',
  comment_reply: 'comment_id, eventId or newsId',
  chat_like: 'chatId, messageId, event (the name of the room)',
  chat_reply: 'chatId, messageId, event (the name of the room)',
};

/** Those without a type are the product's own, and lead to what one of these fields names. */
export const OWN_FIELDS = 'eventId, eventUUID, newsId, newsUUID, notifications=true, survey=true';
