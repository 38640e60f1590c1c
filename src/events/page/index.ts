export { EventNews } from './EventNews';
export { FightYoutubeModal } from './FightYoutubeModal';
export { fillEventPage, type EventNeighbours, type NearbyBars } from './neighbours';
export { useControls, type EventPageControls } from './useControls';
