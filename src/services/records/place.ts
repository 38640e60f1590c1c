/*
 * Describes a place with its address, the networks it has and the events it shows, which are held
 * in a small form of their own that doesn't lead back to places.
 */
import type { Network } from './catalog';
import type { ImageData } from './image';

export type PlaceType = 'boxing_bar' | 'boxing_gym' | 'boxing_store';

/**
 * 'all' exists only for filtering; a place's own `types` can't contain it.
 */
export type PlaceTypeFilter = PlaceType | 'all';

export interface PlaceAddress {
  /** The street line. */
  text: string;
  components: {
    building?: string | null;
    city?: string | null;
    state?: string | null;
    zip?: string | null;
  };
  coordinates: { latitude: number; longitude: number };
}

/** An event that a place shows. */
export interface BarsLinkedEvent {
  id: number;
  uuid: string;
  title: string;
  /**
   * Text or null here, unlike the number of the same name in `ListedEvent`.
   */
  start_at: string | null;
  finish_at: string | null;
  location: string;
  postponed?: number | null;
  main_network_id: number | null;
  network: Network | null;
  image: string | null;
  image_thumb: string | null;
}

/** A sports bar, boxing gym or boxing store. */
export interface BarsData {
  attributes: {
    id: number;
    uuid: string;
    name: string | null;
    /** Markdown. */
    description: string | null;
    user_id: number;
    status: string | null;
    image_data: ImageData | null;
    phone: string | null;
    email: string | null;
    capacity: number | null;
    is_featured: number;
    types: PlaceType[];
    address: PlaceAddress;
  };
  relations: {
    networks: Network[];
    /**
     * For lookups by number: a listed key gives true, an absent one undefined, never false.
     */
    networksMap: Record<number, true>;
    events: BarsLinkedEvent[];
  };
}
