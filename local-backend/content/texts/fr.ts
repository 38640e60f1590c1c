/*
 * Supplies the French wording in the shape that the English object defines. Nothing runs here:
 * textsOf picks the object for 'fr', after which fill and divisionInText turn its templates and
 * division names into finished sentences. The annotation makes the compiler compare keys and value
 * types, while the number of rows, their order and the tokens inside the strings have to be kept
 * in step by hand. The object is shared by whoever calls textsOf, so a change made to it at run
 * time would show in later French texts.
 */
import type { Texts } from './en.ts';

/**
 * Grammar decides where tokens stand. The venue follows a comma, as in '{rounds} rounds, {venue}',
 * so the sentence needs no preposition that would have to agree with the name. Division names
 * appear after 'en' or 'du' in lower case: index 15, 'Poids lourd-léger', becomes 'poids
 * lourd-léger', with its accent kept by toLowerCase. Strings with a straight apostrophe are in
 * double quotes, which read \r\n just as single quotes do; inside single quotes such an apostrophe
 * would end the string. Blank lines, made of two \r\n pairs, separate the Markdown paragraphs, and
 * a '### ' heading needs its own line.
 */
export const fr: Texts = {
  hasCapitalNouns: false,
  divisions: [
    'Poids paille',
    'Poids mi-mouche',
    'Poids mouche',
    'Poids super-mouche',
    'Poids coq',
    'Poids super-coq',
    'Poids plume',
    'Poids super-plume',
    'Poids léger',
    'Poids super-léger',
    'Poids welter',
    'Poids super-welter',
    'Poids moyen',
    'Poids super-moyen',
    'Poids mi-lourd',
    'Poids lourd-léger',
    'Poids bridger',
    'Poids lourd',
  ],
  nights: [
    'La nuit des champions',
    'Sans retour',
    'La seconde chance',
    'Extinction des feux',
    'Premier gong',
    'Couronne et tapis',
  ],
  openNight: 'Jeunes espoirs : {city}',
  event: {
    intro:
      '**{a}** affronte **{b}** en {rounds} rounds, {venue}. Tous deux attendent cette date depuis longtemps, et aucun ne veut la laisser aux juges.',
    openIntro: 'De jeunes boxeurs, un ring, une soirée, {venue}. Les vainqueurs monteront sur une plus grande affiche.',
    expect:
      "### À quoi s'attendre\r\n{a} aime le centre du ring et travaille derrière un long jab. {b} entre, frappe au corps et rend chaque round difficile.",
    doorsTitle: 'Portes et entrées sur le ring',
    doors:
      "- Les portes ouvrent deux heures avant le premier gong.\r\n- Le combat principal est attendu dans la dernière heure.\r\n- Les sacs plus grands qu'une feuille de papier restent au vestiaire.",
    trailer: 'Voir la bande-annonce',
    site: 'Photos de la pesée',
    more: 'Plus sur les deux coins : {a} et {b}.',
    watch: 'En direct sur {network}',
    price: 'Dès {price} $',
    poll: 'Qui va gagner ?',
    scorePoll: 'Qui mène sur votre carte ?',
    draw: 'Match nul',
    videos: ['Conférence de presse', 'La pesée', 'Entraînement public'],
    noResults: "Le premier résultat suit après le combat d'ouverture.",
    drawn: '{a} et {b} : match nul',
    stopped: '{w} bat {l} ({method}, round {round})',
    decided: '{w} bat {l} aux points ({method})',
  },
  boxer: {
    bio: [
      "{name} a grandi à {town} et a poussé la porte de la salle à onze ans, parce que le bus s'arrêtait devant. Il n'a plus jamais pris le bus de bonne heure.\r\n\r\nDepuis qu'il est professionnel, il a boxé {count} fois, le plus souvent à l'extérieur. Il s'entraîne le matin, lit l'après-midi et parle peu de ses adversaires.",
      'Demandez à {town} qui a appris la boxe à **{name}** et vous aurez cinq réponses. Son palmarès dit le reste : {count} combats, et jamais un public parti avant la fin.\r\n\r\nHors du ring, il entraîne le jeudi les jeunes de son premier club.',
      "{name} est passé professionnel après une longue carrière amateur et compte {count} combats. On le connaît pour son calme entre les rounds.\r\n\r\n> « Personne n'a gagné un combat sur le tabouret, mais beaucoup l'y ont perdu. »",
    ],
    technique: [
      '**Points forts :** long jab, bon jeu de jambes, contres patients.\r\n\r\n**À travailler :** la droite descend avec la fatigue.\r\n\r\n**Round typique :** deux minutes de mesure, une minute de pression.',
      '**Points forts :** coups au corps des deux mains, pression, très bon menton.\r\n\r\n**À travailler :** il entre en ligne droite.\r\n\r\n**Round typique :** il réduit tôt la distance et y reste.',
      '**Points forts :** mains rapides, changements de rythme, sens du ring.\r\n\r\n**À travailler :** il gagne plus de rounds que de combats.\r\n\r\n**Round typique :** courtes combinaisons, puis sortie sur le côté.',
    ],
    videos: ['Meilleurs moments', 'Entretiens'],
  },
  news: [
    [
      '{a} et {b} signent pour un duel en {division}',
      'Les contrats sont signés : **{a}** et **{b}** partagent enfin un ring. Les deux camps ont discuté huit mois.',
    ],
    [
      '{a} : « Je ne suis pas là pour les points »',
      "À l'entraînement public, **{a}** a dit plus en deux minutes qu'en un an, surtout à propos de **{b}**.",
    ],
    [
      'Un nouvel entraîneur dans le coin de {a}',
      "Peu avant le combat, **{a}** a changé de coin. Le nouveau connaît bien **{b}** : il l'a entraîné.",
    ],
    [
      '{b} passe la pesée d’essai sans souci',
      "Ni sauna ni drame : **{b}** est monté sur la balance une semaine plus tôt, avec le sourire. La limite en {division} ne l'inquiète pas.",
    ],
    [
      'Complet en neuf minutes : la ville veut {a}',
      'Le dernier billet pour **{a}** contre **{b}** est parti avant que le café refroidisse. La salle pense à un écran dehors.',
    ],
    [
      'Ce que disent les chiffres de {a} contre {b}',
      "Nous avons compté chaque coup de leurs cinq derniers combats. **{a}** frappe plus, **{b}** touche plus, et aucun n'aime le neuvième round.",
    ],
    [
      '{b} met les gants avec la relève',
      'Quatre rounds avec chacun de trois jeunes bientôt classés en {division}. **{b}** a payé les pizzas.',
    ],
    [
      'Le plan discret de {a}',
      'Pas de déclarations, pas de caméras : **{a}** a installé son camp en montagne. Nous y sommes allés quand même.',
    ],
  ],
  newsBody: [
    'Le combat est prévu en {rounds} rounds. Ceux qui connaissent les deux attendent un début lent et une seconde moitié folle ; les bookmakers aussi.',
    "### Les prochaines semaines\r\n1. Entraînement public dans l'ancienne halle\r\n2. Conférence de presse avec les deux coins\r\n3. Pesée, la veille au soir",
    '> « Il est bon. Je suis mieux préparé », a dit {a} avant de retourner au sac.',
  ],
  askTitle: 'Trois questions au coin',
  ask: '**Le poids ?** Encore deux kilos, rien ne presse.\r\n\r\n**La main ?** Comme neuve.\r\n\r\n**Et le plan ?** Vous le verrez au premier round.',
  toEvent: "Tout sur l'événement",
  posts: [
    [
      'Footing du matin avec {a}',
      'Cinq heures, moins deux degrés, douze kilomètres. **{a}** appelle ça « se réveiller ».',
    ],
    [
      'À la salle : les photos de la semaine',
      'De vieilles cordes, des gants neufs et un visiteur du top dix en {division}.',
    ],
    [
      '{b} dit merci',
      'Plus de quatre mille lettres après son dernier combat. **{b}** veut répondre à toutes à la main.',
    ],
    ['Souvenir : le premier gong', 'Voilà la petite salle où **{a}** a gagné son premier combat. Y étiez-vous ?'],
  ],
  clips: [
    [
      'Vidéo : les plus belles séries de {a}',
      'Gauche, gauche, droite, et la salle se lève. Quatre-vingt-dix secondes avec **{a}**.',
    ],
    ['Vidéo : {b} au sac lourd', 'Montez le son. Voilà le bruit du {division}.'],
    ['Vidéo : la marche vers le ring', "Du vestiaire aux cordes : quarante mètres que personne n'oublie."],
  ],
  polls: [
    [
      'Qui gagne : {a} ou {b} ?',
      'Votre pronostic pour le combat du mois en {division}.',
      '{a} par KO',
      '{a} aux points',
      '{b} par KO',
      '{b} aux points',
    ],
    [
      'Quel round sera décisif ?',
      '**{a}** part vite, **{b}** finit fort. Quand cela se termine-t-il ?',
      'Rounds 1 à 4',
      'Rounds 5 à 8',
      'Rounds 9 à 12',
      'Les juges décident',
    ],
    [
      'Qu’est-ce qui compte en {division} ?',
      'Dites-nous ce que vous regardez en premier.',
      'La puissance',
      'La vitesse',
      'Le cœur',
    ],
  ],
  places: {
    boxing_bar:
      "Huit écrans, dont un aussi large que le bar. Les soirs de combat, la cuisine reste ouverte jusqu'au dernier gong.\r\n\r\n- Tables à réserver dès mardi\r\n- Le son pour chaque combat principal",
    boxing_gym:
      'Deux rings, douze sacs et un entraîneur qui connaît votre nom après une heure.\r\n\r\n- Débutants : lundi et mercredi, 18 h\r\n- Le premier entraînement est offert',
    boxing_store:
      "Des gants à essayer, pas seulement à regarder. Apportez vos bandes et faites un round aux pattes d'ours.\r\n\r\n- Réparation des lacets et doublures\r\n- Tarif club dès dix paires",
  },
  categories: { Gear: 'Équipement', Clothing: 'Vêtements', Gifts: 'Cadeaux' },
  shipping: 'Expédié sous trois jours ouvrés. Retour gratuit pendant 30 jours.',
  products: [
    [
      "Gants d'entraînement, 16 oz",
      'Rembourrage épais, doublure douce et large sangle. Pour beaucoup de rounds avec le même partenaire.',
    ],
    ['Sweat à capuche Corvane', 'Coton lourd, une capuche qui tient et une poche pour deux bandes.'],
    ['Bandes, la paire', 'Quatre mètres et demi chacune, un peu élastiques, lavables à 40 degrés.'],
    ['Tasse du premier rang', 'Pour le café de quatre heures du matin, quand le combat principal commence enfin.'],
    ['Sac lourd, 40 kg', 'Silencieux et stable. Chaîne et émerillon compris.'],
    ['T-shirt du coin', 'Large aux épaules, imprimé à la main.'],
    ['Corde rapide', 'Roulements dans les deux poignées, longueur réglée en quelques secondes.'],
    ['Affiche de gala', 'Sérigraphie sur papier fort, 50 sur 70 centimètres.'],
    ['Casque', 'Protège les joues et le menton et laisse voir venir le crochet.'],
    ['Short en satin', 'Léger, ample, avec une ceinture qui tient douze rounds.'],
    ['Porte-clés cloche', 'Petit, en laiton, et il sonne vraiment.'],
    ['Casquette', 'Cinq panneaux, visière plate, brodée sur le côté.'],
    ['Protège-dents', 'Chauffer, mordre, terminé. Avec une boîte pour le sac.'],
    ['Carnet de pointage', 'Cinquante combats de douze rounds et de la place pour votre avis sur les juges.'],
    ['Chaussures de ring', 'Hautes, légères, avec une semelle qui accroche en pivot.'],
    ['Serviette', "Assez petite pour l'épaule, assez épaisse pour le dernier round."],
  ],
};
