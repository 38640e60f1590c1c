export {
  authState,
  userAuthDocIdSelect,
  userAuthSelect,
  userIsAnonymousSelect,
  userIsSignInSelect,
} from '@/core/shared/authState';
export { isUserAdminSelect, userPublicSelect, userSetSelect, userState } from '@/core/shared/userState';
