import dayjs from 'dayjs';
import ar from 'dayjs/locale/ar';
import de from 'dayjs/locale/de';
import en from 'dayjs/locale/en';
import es from 'dayjs/locale/es';
import fr from 'dayjs/locale/fr';
import it from 'dayjs/locale/it';
import ja from 'dayjs/locale/ja';
import pl from 'dayjs/locale/pl';
import ru from 'dayjs/locale/ru';
import uk from 'dayjs/locale/uk';
import duration from 'dayjs/plugin/duration';
import isBetween from 'dayjs/plugin/isBetween';
import type { Language } from '@/core/shared/language';
import { i18n } from '@/core/shared/text';

dayjs.extend(duration);
dayjs.extend(isBetween);

const locales: Record<Language, ILocale> = {
  en,
  ru,
  es,
  ja,
  fr,
  de,
  // In dayjs's own table noon is still morning.
  ar: Object.assign(ar, { meridiem: (hour: number) => (hour < 12 ? 'ص' : 'م') }),
  it,
  pl,
  uk,
};

// Heard before any component hears of it, so that texts and dates change in one drawing.
i18n.on('languageChanged', (language: Language) => dayjs.locale(locales[language].name));
