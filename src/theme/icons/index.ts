/*
 * Gathers the app's icons under the names that features use, wherever a drawing comes from. Most
 * are Lucide drawings that `lineIcon` turns into components with the common `IconProps`; the
 * others are ready-made components from the neighbouring modules. Each Lucide icon is imported
 * from its own path, so the whole set isn't pulled in for the sake of a few. The imports take some
 * names away in this module: `Map` is the icon here, not the built-in class, and the closing sign
 * is imported as `Cross` because `X` is already one of the marks.
 */
import Beer from 'lucide-react-native/icons/beer';
import Bell from 'lucide-react-native/icons/bell';
import BellRing from 'lucide-react-native/icons/bell-ring';
import BoxingGlove from 'lucide-react-native/icons/boxing-glove';
import Calendar from 'lucide-react-native/icons/calendar-days';
import Check from 'lucide-react-native/icons/check';
import ClipboardList from 'lucide-react-native/icons/clipboard-list';
import Clock from 'lucide-react-native/icons/clock';
import FileText from 'lucide-react-native/icons/file-text';
import Flag from 'lucide-react-native/icons/flag';
import Heart from 'lucide-react-native/icons/heart';
import House from 'lucide-react-native/icons/house';
import ImageOff from 'lucide-react-native/icons/image-off';
import Languages from 'lucide-react-native/icons/languages';
import Link from 'lucide-react-native/icons/link';
import LogIn from 'lucide-react-native/icons/log-in';
import LogOut from 'lucide-react-native/icons/log-out';
import Map from 'lucide-react-native/icons/map';
import MapPin from 'lucide-react-native/icons/map-pin';
import Menu from 'lucide-react-native/icons/menu';
import MessageCircle from 'lucide-react-native/icons/message-circle';
import MessageSquareText from 'lucide-react-native/icons/message-square-text';
import MessagesSquare from 'lucide-react-native/icons/messages-square';
import Minus from 'lucide-react-native/icons/minus';
import Newspaper from 'lucide-react-native/icons/newspaper';
import PartyPopper from 'lucide-react-native/icons/party-popper';
import Pencil from 'lucide-react-native/icons/pencil';
import Phone from 'lucide-react-native/icons/phone';
import Play from 'lucide-react-native/icons/play';
import Plus from 'lucide-react-native/icons/plus';
import Search from 'lucide-react-native/icons/search';
import Send from 'lucide-react-native/icons/send-horizontal';
import Settings from 'lucide-react-native/icons/settings';
import Share from 'lucide-react-native/icons/share';
import ShieldCheck from 'lucide-react-native/icons/shield-check';
import Sliders from 'lucide-react-native/icons/sliders-horizontal';
import ShoppingBag from 'lucide-react-native/icons/shopping-bag';
import Smile from 'lucide-react-native/icons/smile';
import Star from 'lucide-react-native/icons/star';
import Ticket from 'lucide-react-native/icons/ticket';
import Trophy from 'lucide-react-native/icons/trophy';
import Tv from 'lucide-react-native/icons/tv-minimal-play';
import Users from 'lucide-react-native/icons/users-round';
import VolumeOff from 'lucide-react-native/icons/volume-x';
import VolumeOn from 'lucide-react-native/icons/volume-2';
import Cross from 'lucide-react-native/icons/x';

import { lineIcon } from './lineIcon';
import { Apple, Facebook, Google, Instagram, X, YoutubeNew } from './marks';
import { Back, ChevronRight, Dot, GloveOn, PlayNew } from './ownIcons';
import { DownloadOnTheAppStoreBadge, DownloadOnTheGooglePlayBadge } from './storeBadges';
import type { IconComponent } from './types';

export type { IconComponent } from './types';

/**
 * For signs that leave much of the 24-unit grid empty. A crop of 17 cuts (24 - 17) / 2 = 3.5 units
 * from each side, so the drawing appears about 1.4 times as large. The lines don't grow with it:
 * at size 24 their weight is 0.95 + 24 * 0.042 = 1.958, given as 1.958 * 17 / 24, about 1.39
 * units, which the enlargement brings back to 1.958.
 */
const SIGN = { crop: 17 };

export const icons = {
  Apple,
  Back,
  Beer: lineIcon(Beer),
  Bell: lineIcon(Bell),
  BellBlue: lineIcon(BellRing),
  BellOn: lineIcon(Bell, { filled: true }),
  Boxers: lineIcon(Users),
  Calendar: lineIcon(Calendar),
  Chat: lineIcon(MessagesSquare),
  Check: lineIcon(Check, SIGN),
  ChevronRight,
  Clock: lineIcon(Clock),
  Close: lineIcon(Cross, SIGN),
  CommentNew: lineIcon(MessageCircle),
  Comments: lineIcon(MessageSquareText),
  Congratulations: lineIcon(PartyPopper),
  Dot,
  DownloadOnTheAppStoreBadge,
  DownloadOnTheGooglePlayBadge,
  Emoji: lineIcon(Smile),
  Facebook,
  Filter: lineIcon(Sliders),
  Flag: lineIcon(Flag),
  Glove: lineIcon(BoxingGlove),
  GloveOn,
  Google,
  Home: lineIcon(House),
  Instagram,
  Languages: lineIcon(Languages),
  LikeNew: lineIcon(Heart),
  Link: lineIcon(Link),
  Map: lineIcon(Map),
  Menu: lineIcon(Menu),
  MenuOn: lineIcon(Menu, { weight: 1.6 }),
  Minus: lineIcon(Minus, SIGN),
  NewsTab: lineIcon(Newspaper),
  NoPicture: lineIcon(ImageOff),
  Pencil: lineIcon(Pencil),
  Phone: lineIcon(Phone),
  Pin: lineIcon(MapPin),
  PinEmpty: lineIcon(MapPin),
  Play: lineIcon(Play, { filled: true }),
  PlayNew,
  Plus: lineIcon(Plus, SIGN),
  PrivacyPolicy: lineIcon(ShieldCheck),
  Results: lineIcon(Trophy),
  Scorecards: lineIcon(ClipboardList),
  Search: lineIcon(Search),
  Send: lineIcon(Send),
  Settings: lineIcon(Settings),
  Share: lineIcon(Share),
  Shop: lineIcon(ShoppingBag),
  SignIn: lineIcon(LogIn),
  SignOut: lineIcon(LogOut),
  SoundOff: lineIcon(VolumeOff),
  SoundOn: lineIcon(VolumeOn),
  Star: lineIcon(Star, { filled: true }),
  StarOutline: lineIcon(Star),
  StarPick: lineIcon(Star, { filled: true }),
  TermsOfUse: lineIcon(FileText),
  Ticket: lineIcon(Ticket),
  X,
  Youtube: lineIcon(Tv),
  YoutubeNew,
} satisfies Record<string, IconComponent>;
