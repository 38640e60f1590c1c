export { getAuthCreationTime, isAnonymousUserAuth } from './currentAccount';
export * from './state';
export { useAuth } from './useAuth';
export { USER_DEFAULT_NAME } from './userRecord';
export { useUser } from './useUser';
export { useUserAddedData } from './useUserAddedData';
export { useUserRef } from './useUserRef';
