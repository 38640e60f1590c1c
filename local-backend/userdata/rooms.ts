import type { Viewer } from './access.ts';

export const ROOMS = [
  { slug: 'general', title: 'General', kind: 'general', admin_only: false, mirror_to_general: false },
  { slug: 'predictions', title: 'Predictions', kind: 'topic', admin_only: false, mirror_to_general: true },
  { slug: 'gym-talk', title: 'Gym talk', kind: 'topic', admin_only: false, mirror_to_general: false },
  { slug: 'moderators', title: 'Moderators', kind: 'topic', admin_only: true, mirror_to_general: false },
];

/** Whoever is asking must be an administrator for some rooms. */
export const mayEnter = (viewer: Viewer, room: string | undefined): boolean =>
  viewer?.isAdmin === true || !ROOMS.some(({ slug, admin_only }) => admin_only && slug === room);
