import { pageOrigin } from './browser';

/** A phone's release has none, and asks nobody for them. */
const localServices = __DEV__ ? 'http://127.0.0.1:3001' : 'https://none.invalid';
const services = process.env.EXPO_PUBLIC_SERVICES_ORIGIN || pageOrigin || localServices;

/**
 * What a build may set from outside. The defaults serve the local run; a real
 * build brings its hosts, credentials and ids through these variables.
 */
export const settings = {
  /** Base of the stand-ins for authentication, documents, push and the like. */
  servicesUrl: `${services}/services`,
  /** The product's web site, under which shared links stand; in a browser they open the app's own page. */
  webOrigin: process.env.EXPO_PUBLIC_WEB_ORIGIN || pageOrigin || 'https://corvane.example',
  apiOrigin: process.env.EXPO_PUBLIC_API_ORIGIN || `${services}/live`,
  stageOrigin: process.env.EXPO_PUBLIC_STAGE_ORIGIN || `${services}/stage`,
  localOrigin: process.env.EXPO_PUBLIC_LOCAL_ORIGIN || `${services}/local`,
  apiBearerToken: process.env.EXPO_PUBLIC_API_BEARER_TOKEN || 'corvanelocaldevelopmentbuild',
  applicationToken:
    process.env.EXPO_PUBLIC_APPLICATION_TOKEN || 'bG9jYWwtZGV2ZWxvcG1lbnQtYnVpbGQtb2YtdGhlLWNvcnZhbmUtYXBw',
  agentPrefix: process.env.EXPO_PUBLIC_AGENT_PREFIX || 'Corvane',
  /** Holds the still pictures of YouTube videos under /vi. */
  videoStillsOrigin: process.env.EXPO_PUBLIC_VIDEO_STILLS_ORIGIN || `${services}/media`,
  /** Tells under /oembed about a YouTube video. */
  videoFactsOrigin: process.env.EXPO_PUBLIC_VIDEO_FACTS_ORIGIN || `${services}/media`,
  /** Shows YouTube's videos under /embed. */
  youtubePlayerOrigin: process.env.EXPO_PUBLIC_YOUTUBE_PLAYER_ORIGIN || `${services}/media`,
  /** Shows Vimeo's videos under /video. */
  vimeoPlayerOrigin: process.env.EXPO_PUBLIC_VIMEO_PLAYER_ORIGIN || `${services}/media/vimeo`,
  /** Tells the size of Vimeo's videos. */
  vimeoInfoUrl: process.env.EXPO_PUBLIC_VIMEO_INFO_URL || `${services}/media/oembed`,
  mapsOrigin: process.env.EXPO_PUBLIC_MAPS_ORIGIN || 'https://www.google.com',
  /** Of the ad manager, in whose paths the ads are asked for. */
  adNetworkCode: process.env.EXPO_PUBLIC_AD_NETWORK_CODE || '0000000',
  supportEmail: process.env.EXPO_PUBLIC_SUPPORT_EMAIL || 'support@corvane.example',
  /** The pages of our other app in the two stores. */
  strovikIosUrl: process.env.EXPO_PUBLIC_STROVIK_IOS_URL || 'https://apps.apple.com/app/strovik',
  strovikPlayUrl:
    process.env.EXPO_PUBLIC_STROVIK_PLAY_URL || 'https://play.google.com/store/apps/details?id=app.strovik',
  /** Of the partner whose ads administrators try out. */
  adPublisherNumber: process.env.EXPO_PUBLIC_AD_PUBLISHER_NUMBER || '0000000000000000',
  /** A video's page, by which administrators try out how links open. */
  sampleVideoUrl: process.env.EXPO_PUBLIC_SAMPLE_VIDEO_URL || 'https://www.youtube.com/watch?v=corvanevid0',
  attributionKey: process.env.EXPO_PUBLIC_ATTRIBUTION_KEY || '',
  iosStoreId: process.env.EXPO_PUBLIC_IOS_STORE_ID || '',
  playApplicationId: process.env.EXPO_PUBLIC_PLAY_APPLICATION_ID || 'app.corvane',
  directApplicationId: process.env.EXPO_PUBLIC_DIRECT_APPLICATION_ID || 'app.corvane.direct',
  googleClientId: process.env.EXPO_PUBLIC_GOOGLE_CLIENT_ID || '',
} as const;
