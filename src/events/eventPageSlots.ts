import type { ReactElement } from 'react';
import { createSlots } from '@/components/createSlots';
import type { FightEvent, QuizFight } from '@/services/records';

/** The sports bars around the user that show an event. */
export type NearbyBars = {
  /** Ids of the places; none until a lookup has ended. */
  placesNear50?: number[];
  locationAccess: boolean | 'Location not available';
  /** Asks for the location once more. */
  locationNotAvailable: () => Promise<unknown>;
};

/** What other features bring to the event page; a slot that nobody fills shows nothing. */
export type EventPageSlots = {
  /** The newest messages of a chat room. */
  chatPreview: { collection: string; idCollection: string; emptyLabel: string };
  polls: {
    id: string;
    quizzesFight?: QuizFight[];
    votesVisible: string[];
    titleVisibility: boolean;
    isFromNews: boolean;
    cardBottom: boolean;
  };
  /** Looks for the bars while `findPlaces` is on and draws `children` with what it found. */
  nearbyBars: {
    id: number;
    networks: FightEvent['networks'];
    findPlaces: boolean;
    children: (bars: NearbyBars) => ReactElement | null;
  };
};

export const {
  fillSlots: fillEventPage,
  isSlotFilled: hasEventPageSlot,
  Slot: EventPageSlot,
} = createSlots<EventPageSlots>();
