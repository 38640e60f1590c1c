/*
 * Holds the German wording for divisions, events, boxers, news, polls, places and products. It is
 * plain data, and the Texts type from en.ts makes the compiler check its shape. Readers find
 * entries by key or by position: productOf takes products by index, the divisions route pairs
 * names with DIVISIONS by index, and categories are read by key. Words in braces are placeholders
 * that stay unfilled here.
 */
import type { Texts } from './en.ts';

/**
 * Translate values but keep keys, placeholder spelling and order: products[0] describes
 * PRODUCTS[0], and swapping two divisions would put names on the wrong aliases. Category names are
 * also search values, since the product list accepts a category by its German name; after renaming
 * 'Kleidung', a client still sending the old word would find nothing. Phrases such as 'im
 * {division}' suit a neuter noun, which every division name here is. News, posts and clips hold a
 * title and a text; polls add three or four choices after these. Texts carry Markdown, with \r\n
 * as line break.
 */
export const de: Texts = {
  hasCapitalNouns: true,
  divisions: [
    'Minimumgewicht',
    'Halbfliegengewicht',
    'Fliegengewicht',
    'Superfliegengewicht',
    'Bantamgewicht',
    'Superbantamgewicht',
    'Federgewicht',
    'Superfedergewicht',
    'Leichtgewicht',
    'Superleichtgewicht',
    'Weltergewicht',
    'Superweltergewicht',
    'Mittelgewicht',
    'Supermittelgewicht',
    'Halbschwergewicht',
    'Cruisergewicht',
    'Bridgergewicht',
    'Schwergewicht',
  ],
  nights: [
    'Nacht der Champions',
    'Kein Weg zurück',
    'Die zweite Chance',
    'Licht aus',
    'Erster Gong',
    'Krone und Ringboden',
  ],
  openNight: 'Junge Talente: {city}',
  event: {
    intro:
      '**{a}** trifft in {venue} über {rounds} Runden auf **{b}**. Beide haben lange auf diesen Termin gewartet, und keiner will ihn den Punktrichtern überlassen.',
    openIntro:
      'Junge Boxer, ein Ring, ein Abend in {venue}. Wer hier gewinnt, boxt das nächste Mal in einer größeren Halle.',
    expect:
      '### Was zu erwarten ist\r\n{a} mag die Ringmitte und arbeitet hinter einer langen Führhand. {b} geht nach innen, schlägt zum Körper und macht jede Runde schwer.',
    doorsTitle: 'Einlass und Einmarsch',
    doors:
      '- Einlass ist zwei Stunden vor dem ersten Gong.\r\n- Der Hauptkampf beginnt in der letzten Stunde des Abends.\r\n- Taschen, die größer als ein Blatt Papier sind, bleiben in der Garderobe.',
    trailer: 'Den Trailer ansehen',
    site: 'Bilder vom Wiegen',
    more: 'Mehr über die Ecken: {a} und {b}.',
    watch: 'Live bei {network}',
    price: 'Ab {price} $',
    poll: 'Wer gewinnt?',
    scorePoll: 'Wer liegt auf deiner Karte vorn?',
    draw: 'Unentschieden',
    videos: ['Pressekonferenz', 'Das Wiegen', 'Öffentliches Training'],
    noResults: 'Das erste Ergebnis folgt nach dem Eröffnungskampf.',
    drawn: '{a} und {b}: unentschieden',
    stopped: '{w} schlägt {l} ({method}, Runde {round})',
    decided: '{w} schlägt {l} nach Punkten ({method})',
  },
  boxer: {
    bio: [
      '{name} ist in {town} aufgewachsen und kam mit elf Jahren in die Halle, weil der Bus nach Hause davor hielt. Den frühen Bus hat er nie wieder genommen.\r\n\r\nSeit er Profi ist, hat er {count} Mal gekämpft, meist als Gast. Er trainiert morgens, liest nachmittags und spricht wenig über Gegner.',
      'Frag in {town}, wer **{name}** das Boxen beigebracht hat, und du bekommst fünf Antworten. Den Rest sagt seine Bilanz: {count} Kämpfe, und bei keinem ging das Publikum früher.\r\n\r\nAußerhalb des Rings trainiert er donnerstags die Jugend seines ersten Vereins.',
      '{name} wurde nach einer langen Amateurzeit Profi und hat {count} Kämpfe hinter sich. Bekannt ist er für seine Ruhe in der Rundenpause.\r\n\r\n> „Auf dem Hocker hat noch keiner gewonnen, aber viele haben dort verloren.“',
    ],
    technique: [
      '**Stärken:** lange Führhand, gute Beinarbeit, geduldige Konter.\r\n\r\n**Baustelle:** Die Rechte hängt tief, wenn er müde wird.\r\n\r\n**Typische Runde:** zwei Minuten messen, eine Minute Druck.',
      '**Stärken:** Körperhaken mit beiden Händen, Druck, ein sehr gutes Kinn.\r\n\r\n**Baustelle:** Er kommt auf gerader Linie.\r\n\r\n**Typische Runde:** früh in die Nahdistanz und dort bleiben.',
      '**Stärken:** schnelle Hände, Rhythmuswechsel, Übersicht.\r\n\r\n**Baustelle:** Er gewinnt eher Runden als Kämpfe.\r\n\r\n**Typische Runde:** kurze Kombinationen, dann zur Seite raus.',
    ],
    videos: ['Die besten Szenen', 'Interviews'],
  },
  news: [
    [
      '{a} und {b} unterschreiben für Duell im {division}',
      'Die Verträge sind unterschrieben: **{a}** und **{b}** stehen endlich gemeinsam im Ring. Beide Lager haben acht Monate verhandelt.',
    ],
    [
      '{a}: „Ich bin nicht wegen der Punkte hier“',
      'Beim öffentlichen Training sagte **{a}** in zwei Minuten mehr als im ganzen letzten Jahr, das meiste davon über **{b}**.',
    ],
    [
      'Neuer Trainer in der Ecke von {a}',
      'Kurz vor dem Kampf hat **{a}** die Ecke gewechselt. Der Neue kennt **{b}** gut: Er hat ihn früher trainiert.',
    ],
    [
      '{b} besteht das Probewiegen ohne Mühe',
      'Keine Sauna, kein Drama: **{b}** stand eine Woche früher auf der Waage und lächelte. Das Limit im {division} macht ihm diesmal keine Sorgen.',
    ],
    [
      'In neun Minuten ausverkauft: Die Stadt will {a}',
      'Die letzte Karte für **{a}** gegen **{b}** war weg, bevor der Kaffee kalt war. Die Halle denkt über eine Leinwand draußen nach.',
    ],
    [
      'Was die Zahlen über {a} gegen {b} sagen',
      'Wir haben jeden Schlag ihrer letzten fünf Kämpfe gezählt. **{a}** schlägt öfter, **{b}** trifft öfter, und keiner mag die neunte Runde.',
    ],
    [
      '{b} im Sparring mit dem Nachwuchs',
      'Je vier Runden mit drei jungen Männern, die bald in der Rangliste im {division} stehen. Die Pizza danach zahlte **{b}**.',
    ],
    [
      'Der stille Plan von {a}',
      'Keine Sprüche, keine Kameras: **{a}** hat sein Lager in die Berge verlegt. Wir waren trotzdem dort und haben diese Eindrücke mitgebracht.',
    ],
  ],
  newsBody: [
    'Der Kampf ist auf {rounds} Runden angesetzt. Wer beide kennt, erwartet einen ruhigen Anfang und eine wilde zweite Hälfte; die Buchmacher sehen es genauso.',
    '### Die nächsten Wochen\r\n1. Öffentliches Training in der alten Markthalle\r\n2. Pressekonferenz mit beiden Ecken\r\n3. Wiegen am Abend davor',
    '> „Er ist gut. Ich bin besser vorbereitet“, sagte {a} und ging zurück an den Sack.',
  ],
  askTitle: 'Drei Fragen an die Ecke',
  ask: '**Was macht das Gewicht?** Noch zwei Kilo, keine Eile.\r\n\r\n**Und die Hand?** Wie neu.\r\n\r\n**Der Plan?** Den seht ihr in Runde eins.',
  toEvent: 'Alles zur Veranstaltung',
  posts: [
    ['Morgenlauf mit {a}', 'Fünf Uhr früh, minus zwei Grad, zwölf Kilometer. **{a}** nennt das „aufwachen“.'],
    ['Aus der Halle: Bilder der Woche', 'Alte Seile, neue Handschuhe und Besuch aus den besten Zehn im {division}.'],
    [
      '{b} sagt danke',
      'Über viertausend Briefe kamen nach seinem letzten Kampf. **{b}** will alle von Hand beantworten.',
    ],
    ['Rückblick: der erste Gong', 'So klein war die Halle, in der **{a}** seinen ersten Kampf gewann. Wart ihr dabei?'],
  ],
  clips: [
    [
      'Video: die besten Kombinationen von {a}',
      'Links, links, rechts, und die Halle steht. Neunzig Sekunden mit **{a}**.',
    ],
    ['Video: {b} am schweren Sack', 'Ton an. So klingt das {division}.'],
    ['Video: der Weg in den Ring', 'Von der Kabine bis zu den Seilen: vierzig Meter, die keiner vergisst.'],
  ],
  polls: [
    [
      'Wer gewinnt: {a} oder {b}?',
      'Dein Tipp für den Kampf des Monats im {division}.',
      '{a} durch K. o.',
      '{a} nach Punkten',
      '{b} durch K. o.',
      '{b} nach Punkten',
    ],
    [
      'Welche Runde entscheidet?',
      '**{a}** beginnt schnell, **{b}** endet stark. Wann ist Schluss?',
      'Runde 1 bis 4',
      'Runde 5 bis 8',
      'Runde 9 bis 12',
      'Die Punktrichter entscheiden',
    ],
    ['Was zählt im {division} am meisten?', 'Sag uns, worauf du zuerst schaust.', 'Kraft', 'Tempo', 'Herz'],
  ],
  places: {
    boxing_bar:
      'Acht Bildschirme, einer so breit wie die Theke. An Kampfabenden bleibt die Küche bis zum letzten Gong offen.\r\n\r\n- Tische ab Dienstag reservieren\r\n- Ton an bei jedem Hauptkampf',
    boxing_gym:
      'Zwei Ringe, zwölf Säcke und ein Trainer, der nach der ersten Stunde deinen Namen kennt.\r\n\r\n- Anfänger: Montag und Mittwoch, 18 Uhr\r\n- Das erste Training ist frei',
    boxing_store:
      'Handschuhe zum Anprobieren, nicht nur zum Anschauen. Bring deine Bandagen mit und geh eine Runde an die Pratzen.\r\n\r\n- Reparatur von Schnürung und Futter\r\n- Vereinspreise ab zehn Paar',
  },
  categories: { Gear: 'Ausrüstung', Clothing: 'Kleidung', Gifts: 'Geschenke' },
  shipping: 'Versand innerhalb von drei Werktagen. Rückgabe 30 Tage lang kostenlos.',
  products: [
    [
      'Sparringshandschuhe, 16 oz',
      'Dicke Polsterung, weiches Futter und ein breiter Verschluss. Für viele Runden mit demselben Partner.',
    ],
    ['Corvane-Kapuzenpulli', 'Schwere Baumwolle, eine Kapuze, die oben bleibt, und eine Tasche für zwei Bandagen.'],
    ['Bandagen, Paar', 'Je viereinhalb Meter, leicht elastisch, bei 40 Grad waschbar.'],
    ['Becher „Am Ring“', 'Für den Kaffee um vier Uhr früh, wenn der Hauptkampf endlich beginnt.'],
    ['Boxsack, 40 kg', 'Hängt ruhig und schwingt wenig. Kette und Wirbel sind dabei.'],
    ['T-Shirt „Ecke“', 'Weit geschnitten an den Schultern, von Hand bedruckt.'],
    ['Springseil', 'Kugellager in beiden Griffen, in Sekunden auf Länge gebracht.'],
    ['Plakat „Kampfabend“', 'Siebdruck auf starkem Papier, 50 mal 70 Zentimeter.'],
    ['Kopfschutz', 'Schützt Wangen und Kinn und lässt dich den Haken trotzdem kommen sehen.'],
    ['Satinhose', 'Leicht, weit und mit einem Bund, der zwölf Runden hält.'],
    ['Schlüsselanhänger „Gong“', 'Klein, aus Messing, und er läutet wirklich.'],
    ['Kappe', 'Fünf Felder, flacher Schirm, an der Seite bestickt.'],
    ['Zahnschutz', 'Erhitzen, zubeißen, fertig. Mit Dose für die Tasche.'],
    [
      'Notizbuch für Punktzettel',
      'Fünfzig Kämpfe zu je zwölf Runden, und Platz für deine Meinung über die Punktrichter.',
    ],
    ['Boxstiefel', 'Hoch, leicht und mit einer Sohle, die beim Drehen hält.'],
    ['Handtuch', 'Klein genug für die Schulter, dick genug für die letzte Runde.'],
  ],
};
