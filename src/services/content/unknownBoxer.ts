import type { BoxerAttributes } from '../records';

/** A boxer of whom nothing is known; what the service tells takes its place. */
export const unknownBoxer: BoxerAttributes = {
  id: 0,
  uuid: '',
  first_name: '',
  last_name: '',
  birth_date: '',
  nationality: '',
  hometown: '',
  height: 0,
  reach: 0,
  stance: '',
  won: 0,
  won_ko: 0,
  bio: '',
  image_data: null,
};
