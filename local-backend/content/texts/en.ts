/**
 * Holds the English wording for divisions, events, boxers, news, polls, places and shop items, and
 * sets the shape that the other languages follow. textsOf returns it for 'en' and for a language
 * that TEXTS does not list, so a gap here would reach those languages too. Most entries are
 * templates: fill replaces a token such as {rounds} by its name, and a token without a value stays
 * in the text as written. Division names are looked up by position instead: hasCapitalNouns is
 * false, so divisionInText turns index 6 into 'featherweight'. Longer texts use Markdown, whose
 * headings, lists and paragraphs depend on the \r\n breaks.
 */
export const en = {
  hasCapitalNouns: false,
  divisions: [
    'Minimumweight',
    'Light Flyweight',
    'Flyweight',
    'Super Flyweight',
    'Bantamweight',
    'Super Bantamweight',
    'Featherweight',
    'Super Featherweight',
    'Lightweight',
    'Super Lightweight',
    'Welterweight',
    'Super Welterweight',
    'Middleweight',
    'Super Middleweight',
    'Light Heavyweight',
    'Cruiserweight',
    'Bridgerweight',
    'Heavyweight',
  ],
  nights: ['Night of Champions', 'No Way Back', 'Second Chance', 'Lights Out', 'First Bell', 'Crown and Canvas'],
  openNight: 'Rising Stars: {city}',
  event: {
    intro:
      '**{a}** meets **{b}** over {rounds} rounds at {venue}. Both have waited a long time for this date, and neither wants to leave it to the judges.',
    openIntro: 'Young boxers, one ring, one evening at {venue}. Whoever wins here moves up to a bigger card.',
    expect:
      '### What to expect\r\n{a} likes the centre of the ring and works behind a long jab. {b} steps inside, goes to the body and makes every round a hard one.',
    doorsTitle: 'Doors and ring walks',
    doors:
      '- Doors open two hours before the first bell.\r\n- The main event is expected in the last hour of the evening.\r\n- Bags larger than a sheet of paper stay in the cloakroom.',
    trailer: 'Watch the trailer',
    site: 'Picture gallery of the weigh-in',
    more: 'More about the corners: {a} and {b}.',
    watch: 'Watch live on {network}',
    price: 'From ${price}',
    poll: 'Who wins this one?',
    scorePoll: 'Who is ahead on your card?',
    draw: 'A draw',
    videos: ['Press conference', 'The weigh-in', 'Open training'],
    noResults: 'The first result follows after the opening bout.',
    drawn: '{a} and {b}: draw',
    stopped: '{w} beats {l} ({method}, round {round})',
    decided: '{w} beats {l} on points ({method})',
  },
  boxer: {
    bio: [
      '{name} grew up in {town} and came to the gym at the age of eleven, because the bus home stopped in front of it. He never took the early bus again.\r\n\r\nSince turning professional he has fought {count} times, most of them as the visitor. He trains in the morning, reads in the afternoon and says little about opponents.',
      'Ask in {town} who taught **{name}** to box and you get five answers. His record says the rest: {count} fights, and never one that the crowd left early.\r\n\r\nOutside the ring he coaches the juniors of his first club every Thursday.',
      '{name} turned professional after a long amateur career and has {count} fights behind him. He is known for his calm between the rounds.\r\n\r\n> "Nobody ever won a fight on the stool, but plenty have lost one there."',
    ],
    technique: [
      '**Strengths:** long jab, good feet, patient counters.\r\n\r\n**To work on:** keeps his right hand low when he is tired.\r\n\r\n**Typical round:** two minutes of measuring, one minute of pressure.',
      '**Strengths:** body punches with both hands, pressure, a very good chin.\r\n\r\n**To work on:** comes in on a straight line.\r\n\r\n**Typical round:** he closes the distance early and stays there.',
      '**Strengths:** fast hands, changes of rhythm, ring sense.\r\n\r\n**To work on:** wins rounds rather than fights.\r\n\r\n**Typical round:** short combinations, then out to the side.',
    ],
    videos: ['Best moments', 'Interviews'],
  },
  news: [
    [
      '{a} and {b} sign for {division} showdown',
      'The contracts are signed: **{a}** and **{b}** share a ring at last. Both camps had talked for eight months.',
    ],
    [
      '{a}: "I am not here for the points"',
      'At the open training **{a}** said more in two minutes than in all of last year, and most of it was about **{b}**.',
    ],
    [
      'New trainer in the corner of {a}',
      'Shortly before the fight **{a}** has changed his corner. The new man knows **{b}** well: he used to train him.',
    ],
    [
      '{b} passes the test weigh-in without trouble',
      'No sauna, no drama: **{b}** stood on the scales a week early and smiled. The {division} limit is no worry this time.',
    ],
    [
      'Sold out in nine minutes: the city wants {a}',
      'The last ticket for **{a}** against **{b}** went before the coffee was cold. The hall is thinking about a big screen outside.',
    ],
    [
      'What the numbers say about {a} against {b}',
      'We counted every punch of their last five fights. **{a}** throws more, **{b}** lands more, and neither likes the ninth round.',
    ],
    [
      '{b} spars with the next generation',
      'Four rounds each with three young men who will be in the {division} rankings soon. **{b}** paid for the pizza afterwards.',
    ],
    [
      'The quiet plan of {a}',
      'No statements, no cameras: **{a}** has moved his camp to the mountains. We went there anyway and brought back these impressions.',
    ],
  ],
  newsBody: [
    'The fight is planned for {rounds} rounds. Those who know both expect a slow start and a wild second half; the bookmakers see it the same way.',
    '### The next weeks\r\n1. Open training in the old market hall\r\n2. Press conference with both corners\r\n3. Weigh-in, the evening before',
    '> "He is good. I am better prepared," said {a} and went back to the bag.',
  ],
  askTitle: 'Three questions for the corner',
  ask: '**How is the weight?** Two kilos to go, no hurry.\r\n\r\n**How is the hand?** Like new.\r\n\r\n**And the plan?** You will see it in round one.',
  toEvent: 'All about the event',
  posts: [
    [
      'Morning run with {a}',
      'Five in the morning, minus two degrees, twelve kilometres. **{a}** calls it "waking up".',
    ],
    ['From the gym: pictures of the week', 'Old ropes, new gloves and a visitor from the {division} top ten.'],
    [
      '{b} says thank you',
      'More than four thousand letters came after his last fight. **{b}** wants to answer them all by hand.',
    ],
    ['Throwback: the first bell', 'This is how small the hall was where **{a}** won his first fight. Were you there?'],
  ],
  clips: [
    ['Video: the best combinations of {a}', 'Left, left, right, and the hall stands up. Ninety seconds with **{a}**.'],
    ['Video: {b} at the heavy bag', 'Turn the sound on. That is what {division} sounds like.'],
    ['Video: the walk to the ring', 'From the dressing room to the ropes: forty metres that nobody forgets.'],
  ],
  polls: [
    [
      'Who wins: {a} or {b}?',
      'Your pick for the {division} fight of the month.',
      '{a} by knockout',
      '{a} on points',
      '{b} by knockout',
      '{b} on points',
    ],
    [
      'Which round decides it?',
      '**{a}** starts fast, **{b}** finishes strong. When does it end?',
      'Rounds 1 to 4',
      'Rounds 5 to 8',
      'Rounds 9 to 12',
      'The judges decide',
    ],
    ['What matters most at {division}?', 'Tell us what you look at first.', 'Power', 'Speed', 'Heart'],
  ],
  places: {
    boxing_bar:
      'Eight screens, one of them as wide as the bar. On fight nights the kitchen stays open until the last bell.\r\n\r\n- Reserve a table from Tuesday on\r\n- Sound on for every main event',
    boxing_gym:
      'Two rings, twelve bags and a coach who knows your name after the first hour.\r\n\r\n- Beginners: Monday and Wednesday, 6 pm\r\n- The first session is free',
    boxing_store:
      'Gloves to try on, not only to look at. Bring your wraps and take the pads for a round.\r\n\r\n- Repairs of laces and linings\r\n- Club prices from ten pairs on',
  },
  categories: { Gear: 'Gear', Clothing: 'Clothing', Gifts: 'Gifts' },
  shipping: 'Ships within three working days. Returns are free for 30 days.',
  products: [
    [
      'Sparring gloves, 16 oz',
      'Thick padding, soft lining and a wide strap. Made for many rounds with the same partner.',
    ],
    ['Corvane hoodie', 'Heavy cotton, a hood that stays up and a pocket that holds two wraps.'],
    ['Hand wraps, pair', 'Four and a half metres each, slightly elastic, washable at 40 degrees.'],
    ['Ringside mug', 'For the coffee at four in the morning, when the main event finally starts.'],
    ['Heavy bag, 40 kg', 'Hangs quietly and swings little. Chain and swivel are included.'],
    ['Corner T-shirt', 'Cut wide at the shoulders, printed by hand.'],
    ['Speed rope', 'Ball bearings in both handles, length adjustable in seconds.'],
    ['Fight night poster', 'Screen print on strong paper, 50 by 70 centimetres.'],
    ['Headguard', 'Protects cheeks and chin and still lets you see the hook coming.'],
    ['Satin trunks', 'Light, wide and with a waistband that holds twelve rounds.'],
    ['Ring bell keyring', 'Small, made of brass, and it really rings.'],
    ['Gym cap', 'Five panels, flat peak, embroidered at the side.'],
    ['Mouthguard', 'Heat it, bite, done. Comes with a box for the bag.'],
    ['Scorecard notebook', 'Fifty fights, twelve rounds each, and space for your opinion of the judges.'],
    ['Ring boots', 'High, light and with a sole that grips when you turn.'],
    ['Gym towel', 'Small enough for the shoulder, thick enough for the last round.'],
  ],
};

/**
 * Derived from the English object, so a key added there must also be added to the translations
 * before they compile, and a key that a translation alone has is an error as well. Without `as
 * const` the literals widen: a title is a string, hasCapitalNouns a boolean, and news, polls and
 * products are string[][]. Wording may therefore differ, but the compiler sees neither the number
 * of rows and cells nor the token names. A poll row is a question, a text and then its answers,
 * four in the first two rows and three in the last, so a dropped cell shifts the rest without an
 * error.
 */
export type Texts = typeof en;
