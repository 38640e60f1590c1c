import type { Language } from '../src/core/shared/language';

type Reasons = { calendar: string; camera: string; location: string; photos: string; ownPhotos: string; ads: string };

/** Why the app asks, as iOS says it in its question. */
const reasons: Record<Language, Reasons> = {
  en: {
    calendar: 'Corvane adds events to your calendar.',
    camera: 'Take your profile photo.',
    location: 'Corvane shows the sports bars near you.',
    photos: 'Choose your profile photo from your pictures.',
    ownPhotos: 'Corvane keeps the photos that you take among your pictures.',
    ads: 'Allow Corvane to show you ads that suit you.',
  },
  ru: {
    calendar: 'Corvane добавляет события в ваш календарь.',
    camera: 'Сделайте фото для профиля.',
    location: 'Corvane показывает спортбары рядом с вами.',
    photos: 'Выберите фото профиля из своих снимков.',
    ownPhotos: 'Corvane сохраняет сделанные вами фото среди ваших снимков.',
    ads: 'Разрешите Corvane показывать рекламу, которая вам подходит.',
  },
  es: {
    calendar: 'Corvane añade eventos a tu calendario.',
    camera: 'Haz tu foto de perfil.',
    location: 'Corvane muestra los bares deportivos cerca de ti.',
    photos: 'Elige tu foto de perfil entre tus imágenes.',
    ownPhotos: 'Corvane guarda las fotos que haces entre tus imágenes.',
    ads: 'Permite que Corvane te muestre anuncios que te interesen.',
  },
  ja: {
    calendar: 'Corvaneはイベントをカレンダーに追加します。',
    camera: 'プロフィール写真を撮影します。',
    location: 'Corvaneは近くのスポーツバーを表示します。',
    photos: 'プロフィール写真を選びます。',
    ownPhotos: 'Corvaneは撮影した写真をあなたの写真に保存します。',
    ads: 'あなたに合った広告をCorvaneが表示することを許可してください。',
  },
  fr: {
    calendar: 'Corvane ajoute des événements à votre calendrier.',
    camera: 'Prenez votre photo de profil.',
    location: 'Corvane affiche les bars sportifs près de vous.',
    photos: 'Choisissez votre photo de profil parmi vos images.',
    ownPhotos: 'Corvane conserve parmi vos images les photos que vous prenez.',
    ads: 'Autorisez Corvane à vous montrer des publicités qui vous correspondent.',
  },
  de: {
    calendar: 'Corvane trägt Events in deinen Kalender ein.',
    camera: 'Nimm dein Profilfoto auf.',
    location: 'Corvane zeigt dir die Sportbars in deiner Nähe.',
    photos: 'Wähle dein Profilfoto aus deinen Bildern.',
    ownPhotos: 'Corvane legt Fotos, die du aufnimmst, bei deinen Bildern ab.',
    ads: 'Erlaube Corvane, dir Werbung zu zeigen, die zu dir passt.',
  },
  ar: {
    calendar: 'يضيف Corvane الأحداث إلى تقويمك.',
    camera: 'التقط صورة ملفك الشخصي.',
    location: 'يعرض Corvane الحانات الرياضية القريبة منك.',
    photos: 'اختر صورة ملفك الشخصي من صورك.',
    ownPhotos: 'يحفظ Corvane الصور التي تلتقطها ضمن صورك.',
    ads: 'اسمح لتطبيق Corvane بعرض إعلانات تناسبك.',
  },
  it: {
    calendar: 'Corvane aggiunge eventi al tuo calendario.',
    camera: 'Scatta la tua foto del profilo.',
    location: 'Corvane mostra gli sport bar vicino a te.',
    photos: 'Scegli la foto del profilo tra le tue immagini.',
    ownPhotos: 'Corvane conserva tra le tue immagini le foto che scatti.',
    ads: 'Consenti a Corvane di mostrarti annunci adatti a te.',
  },
  pl: {
    calendar: 'Corvane dodaje gale do Twojego kalendarza.',
    camera: 'Zrób swoje zdjęcie profilowe.',
    location: 'Corvane pokazuje bary sportowe w pobliżu.',
    photos: 'Wybierz zdjęcie profilowe ze swoich zdjęć.',
    ownPhotos: 'Corvane zapisuje zrobione przez Ciebie zdjęcia wśród Twoich zdjęć.',
    ads: 'Pozwól Corvane pokazywać Ci reklamy dopasowane do Ciebie.',
  },
  uk: {
    calendar: 'Corvane додає події до вашого календаря.',
    camera: 'Зробіть фото для профілю.',
    location: 'Corvane показує спортбари поруч із вами.',
    photos: 'Виберіть фото профілю зі своїх знімків.',
    ownPhotos: 'Corvane зберігає зроблені вами фото серед ваших знімків.',
    ads: 'Дозвольте Corvane показувати рекламу, яка вам підходить.',
  },
};

const toInfoPlist = ({ calendar, camera, location, photos, ownPhotos, ads }: Reasons) => ({
  NSCalendarsFullAccessUsageDescription: calendar,
  NSCalendarsUsageDescription: calendar,
  NSCalendarsWriteOnlyAccessUsageDescription: calendar,
  NSCameraUsageDescription: camera,
  NSLocationWhenInUseUsageDescription: location,
  NSPhotoLibraryAddUsageDescription: ownPhotos,
  NSPhotoLibraryUsageDescription: photos,
  NSUserTrackingUsageDescription: ads,
});

/** For a phone in none of the app's languages. */
export const questions = toInfoPlist(reasons.en);

export const languages = Object.keys(reasons);

export const translatedQuestions = Object.fromEntries(
  Object.entries(reasons).map(([language, texts]) => [language, { ios: toInfoPlist(texts) }]),
);
