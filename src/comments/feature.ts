import type { Feature } from '@/components/screens/feature';
import { plainScreen } from '@/components/screens/plainScreen';

export type CommentsScreens = {
  Comments: Record<string, unknown> | undefined;
  CommentsReply: Record<string, unknown> | undefined;
  NotificationComment: Record<string, unknown> | undefined;
};

export const comments: Feature<CommentsScreens> = {
  routes: {
    Comments: { screen: plainScreen('comments.title') },
    CommentsReply: { screen: plainScreen('comments.title') },
    NotificationComment: { screen: plainScreen('comments.title') },
  },
  tabs: {},
};
