// What an earlier run kept for the user-data service is sent by these, so they are there from the start on.
import '@/services/userData/chat';
import '@/services/userData/comments';
