import dayjs from 'dayjs';
import 'dayjs/locale/ru';
import 'dayjs/locale/es';
import 'dayjs/locale/ja';
import 'dayjs/locale/fr';
import 'dayjs/locale/de';
import 'dayjs/locale/ar';
import 'dayjs/locale/it';
import 'dayjs/locale/pl';
import 'dayjs/locale/uk';
import duration from 'dayjs/plugin/duration';
import isBetween from 'dayjs/plugin/isBetween';
import { i18n } from '@/core/shared/text';

dayjs.extend(duration);
dayjs.extend(isBetween);
// In dayjs's own table noon is still morning.
Object.assign(dayjs.Ls.ar!, { meridiem: (hour: number) => (hour < 12 ? 'ص' : 'م') });

// Heard before any component hears of it, so that texts and dates change in one drawing.
i18n.on('languageChanged', (language) => dayjs.locale(language));
