/*
 * Lists the features and, as soon as it is imported, hands their links, slots, event page pieces
 * and news pieces to the registries that other code reads. The app root, the navigation and the
 * launch take their providers, overlays, background pieces and launch questions from the same
 * list.
 */
import { account } from '@/account/feature';
import { admin } from '@/admin/feature';
import { ads } from '@/ads/feature';
import { boxers } from '@/boxers/feature';
import { chat } from '@/chat/feature';
import { comments } from '@/comments/feature';
import type { Feature } from '@/components/screens/feature';
import { fillSlots } from '@/components/slots';
import { fillLinks } from '@/core/shared/appLinking';
import { fillEventPage } from '@/events/eventPageSlots';
import { events } from '@/events/feature';
import { hub } from '@/hub/feature';
import { likes } from '@/likes/feature';
import { news } from '@/news/feature';
import { fillNews } from '@/news/newsSlots';
import { notifications } from '@/notifications/feature';
import { onboarding } from '@/onboarding/feature';
import { places } from '@/places/feature';
import { scorecards } from '@/scorecards/feature';
import { shop } from '@/shop/feature';

/** Every feature. Their providers lie around each other in this order, the first outermost. */
export const features = [
  onboarding,
  account,
  ads,
  notifications,
  likes,
  news,
  comments,
  chat,
  events,
  boxers,
  places,
  scorecards,
  shop,
  hub,
  admin,
] as const satisfies readonly Feature[];

// Runs at import, before a component that imports this list can render. The features are filled in
// list order; links go in for each one, the other pieces only where a feature has them.
for (const feature of features) {
  const { slots, eventPage, news: newsPieces } = feature;
  fillLinks(feature);
  if (slots) fillSlots(slots);
  if (eventPage) fillEventPage(eventPage);
  if (newsPieces) fillNews(newsPieces);
}
