/*
 * Supplies the Spanish wording under the same keys as the English object. It is plain data:
 * textsOf returns it for 'es', fill puts names and numbers into its templates, and divisionInText
 * reads its division list. The import brings in a type and is erased at run time, so the
 * annotation checks the keys without loading the English texts. A key left out here is a compile
 * error and does not fall back to English, because textsOf chooses a whole language and not single
 * entries.
 */
import type { Texts } from './en.ts';

/**
 * Tokens keep their English names, since fill looks them up by name; a translated token would find
 * no value and show up with its braces. They may move or repeat freely: a price of 20 turns 'Desde
 * {price} $' into 'Desde 20 $'. The order of divisions must match the English list, as the index
 * carries the meaning: 6 is 'Peso pluma', which divisionInText lowers to 'peso pluma'. The
 * sentences are built around that form, so 'El límite del {division}' reads 'El límite del peso
 * pluma' and must not add 'peso' itself. In categories the keys stay English and the labels alone
 * are translated.
 */
export const es: Texts = {
  hasCapitalNouns: false,
  divisions: [
    'Peso mínimo',
    'Peso minimosca',
    'Peso mosca',
    'Peso supermosca',
    'Peso gallo',
    'Peso supergallo',
    'Peso pluma',
    'Peso superpluma',
    'Peso ligero',
    'Peso superligero',
    'Peso wélter',
    'Peso superwélter',
    'Peso medio',
    'Peso supermedio',
    'Peso semipesado',
    'Peso crucero',
    'Peso bridger',
    'Peso pesado',
  ],
  nights: [
    'Noche de campeones',
    'Sin vuelta atrás',
    'Segunda oportunidad',
    'Luces fuera',
    'Primera campana',
    'Corona y lona',
  ],
  openNight: 'Jóvenes promesas: {city}',
  event: {
    intro:
      '**{a}** se mide con **{b}** a {rounds} asaltos en {venue}. Los dos han esperado mucho esta fecha y ninguno quiere dejarla en manos de los jueces.',
    openIntro: 'Boxeadores jóvenes, un ring y una noche en {venue}. Quien gane aquí subirá a una cartelera mayor.',
    expect:
      '### Qué esperar\r\nA {a} le gusta el centro del ring y trabaja detrás de un jab largo. {b} entra, pega al cuerpo y hace duro cada asalto.',
    doorsTitle: 'Puertas y entradas al ring',
    doors:
      '- Las puertas abren dos horas antes de la primera campana.\r\n- La pelea estelar se espera en la última hora de la noche.\r\n- Los bolsos más grandes que una hoja de papel se quedan en el guardarropa.',
    trailer: 'Ver el tráiler',
    site: 'Fotos del pesaje',
    more: 'Más sobre las esquinas: {a} y {b}.',
    watch: 'En vivo por {network}',
    price: 'Desde {price} $',
    poll: '¿Quién gana esta pelea?',
    scorePoll: '¿Quién va ganando en tu tarjeta?',
    draw: 'Empate',
    videos: ['Rueda de prensa', 'El pesaje', 'Entrenamiento abierto'],
    noResults: 'El primer resultado llega tras la pelea inicial.',
    drawn: '{a} y {b}: empate',
    stopped: '{w} vence a {l} ({method}, asalto {round})',
    decided: '{w} vence a {l} a los puntos ({method})',
  },
  boxer: {
    bio: [
      '{name} creció en {town} y llegó al gimnasio con once años, porque el autobús a casa paraba delante. Nunca volvió a tomar el autobús temprano.\r\n\r\nDesde que es profesional ha peleado {count} veces, casi siempre de visitante. Entrena por la mañana, lee por la tarde y habla poco de sus rivales.',
      'Pregunta en {town} quién enseñó a boxear a **{name}** y tendrás cinco respuestas. El resto lo dice su récord: {count} peleas, y en ninguna se fue antes el público.\r\n\r\nFuera del ring entrena los jueves a los juveniles de su primer club.',
      '{name} se hizo profesional tras una larga carrera amateur y lleva {count} peleas. Se le conoce por su calma entre asaltos.\r\n\r\n> «Nadie ha ganado una pelea en el banquillo, pero muchos la han perdido allí».',
    ],
    technique: [
      '**Virtudes:** jab largo, buenas piernas, contras con paciencia.\r\n\r\n**Por mejorar:** baja la derecha cuando se cansa.\r\n\r\n**Asalto típico:** dos minutos de medir y uno de presión.',
      '**Virtudes:** golpes al cuerpo con ambas manos, presión, muy buena mandíbula.\r\n\r\n**Por mejorar:** entra en línea recta.\r\n\r\n**Asalto típico:** acorta pronto la distancia y se queda ahí.',
      '**Virtudes:** manos rápidas, cambios de ritmo, visión del ring.\r\n\r\n**Por mejorar:** gana más asaltos que peleas.\r\n\r\n**Asalto típico:** combinaciones cortas y salida lateral.',
    ],
    videos: ['Mejores momentos', 'Entrevistas'],
  },
  news: [
    [
      '{a} y {b} firman su duelo en {division}',
      'Los contratos están firmados: **{a}** y **{b}** comparten por fin un ring. Las dos partes negociaron ocho meses.',
    ],
    [
      '{a}: «No vengo por los puntos»',
      'En el entrenamiento abierto **{a}** dijo más en dos minutos que en todo el último año, casi todo sobre **{b}**.',
    ],
    [
      'Nuevo entrenador en la esquina de {a}',
      'Poco antes de la pelea **{a}** ha cambiado de esquina. El nuevo conoce bien a **{b}**: antes lo entrenaba.',
    ],
    [
      '{b} supera sin problemas el pesaje de prueba',
      'Ni sauna ni drama: **{b}** subió a la báscula una semana antes y sonrió. El límite del {division} no le preocupa esta vez.',
    ],
    [
      'Agotadas en nueve minutos: la ciudad quiere a {a}',
      'La última entrada para **{a}** contra **{b}** voló antes de que se enfriara el café. El recinto piensa en una pantalla fuera.',
    ],
    [
      'Lo que dicen los números de {a} contra {b}',
      'Contamos cada golpe de sus últimas cinco peleas. **{a}** lanza más, **{b}** acierta más y a ninguno le gusta el noveno asalto.',
    ],
    [
      '{b} hace guantes con la nueva generación',
      'Cuatro asaltos con cada uno de tres jóvenes que pronto estarán en la clasificación del {division}. La pizza la pagó **{b}**.',
    ],
    [
      'El plan silencioso de {a}',
      'Sin declaraciones ni cámaras: **{a}** ha llevado su campamento a la montaña. Fuimos igualmente y trajimos estas impresiones.',
    ],
  ],
  newsBody: [
    'La pelea está pactada a {rounds} asaltos. Quienes conocen a los dos esperan un comienzo lento y una segunda mitad salvaje; las casas de apuestas también.',
    '### Las próximas semanas\r\n1. Entrenamiento abierto en el viejo mercado\r\n2. Rueda de prensa con las dos esquinas\r\n3. Pesaje, la noche anterior',
    '> «Es bueno. Yo estoy mejor preparado», dijo {a} y volvió al saco.',
  ],
  askTitle: 'Tres preguntas a la esquina',
  ask: '**¿El peso?** Faltan dos kilos, sin prisa.\r\n\r\n**¿La mano?** Como nueva.\r\n\r\n**¿Y el plan?** Lo verán en el primer asalto.',
  toEvent: 'Todo sobre la velada',
  posts: [
    [
      'Carrera matinal con {a}',
      'Las cinco de la mañana, dos bajo cero, doce kilómetros. **{a}** lo llama «despertarse».',
    ],
    [
      'Desde el gimnasio: fotos de la semana',
      'Cuerdas viejas, guantes nuevos y una visita del top ten del {division}.',
    ],
    [
      '{b} da las gracias',
      'Más de cuatro mil cartas llegaron tras su última pelea. **{b}** quiere responderlas todas a mano.',
    ],
    ['Recuerdo: la primera campana', 'Así de pequeña era la sala donde **{a}** ganó su primera pelea. ¿Estabas allí?'],
  ],
  clips: [
    [
      'Vídeo: las mejores combinaciones de {a}',
      'Izquierda, izquierda, derecha, y la sala en pie. Noventa segundos con **{a}**.',
    ],
    ['Vídeo: {b} en el saco pesado', 'Sube el volumen. Así suena el {division}.'],
    ['Vídeo: el camino al ring', 'Del vestuario a las cuerdas: cuarenta metros que nadie olvida.'],
  ],
  polls: [
    [
      '¿Quién gana: {a} o {b}?',
      'Tu pronóstico para la pelea del mes en {division}.',
      '{a} por nocaut',
      '{a} a los puntos',
      '{b} por nocaut',
      '{b} a los puntos',
    ],
    [
      '¿Qué asalto decide?',
      '**{a}** empieza rápido, **{b}** termina fuerte. ¿Cuándo acaba?',
      'Asaltos 1 a 4',
      'Asaltos 5 a 8',
      'Asaltos 9 a 12',
      'Deciden los jueces',
    ],
    ['¿Qué cuenta más en {division}?', 'Dinos en qué te fijas primero.', 'La pegada', 'La velocidad', 'El corazón'],
  ],
  places: {
    boxing_bar:
      'Ocho pantallas, una tan ancha como la barra. En noches de boxeo la cocina abre hasta la última campana.\r\n\r\n- Reserva de mesas desde el martes\r\n- Con sonido en cada pelea estelar',
    boxing_gym:
      'Dos rings, doce sacos y un entrenador que sabe tu nombre tras la primera hora.\r\n\r\n- Principiantes: lunes y miércoles a las 18 h\r\n- El primer entrenamiento es gratis',
    boxing_store:
      'Guantes para probar, no solo para mirar. Trae tus vendas y haz un asalto con las manoplas.\r\n\r\n- Arreglo de cordones y forros\r\n- Precios de club desde diez pares',
  },
  categories: { Gear: 'Equipo', Clothing: 'Ropa', Gifts: 'Regalos' },
  shipping: 'Envío en tres días laborables. Devolución gratis durante 30 días.',
  products: [
    [
      'Guantes de sparring, 16 oz',
      'Acolchado grueso, forro suave y cierre ancho. Para muchos asaltos con el mismo compañero.',
    ],
    ['Sudadera Corvane', 'Algodón pesado, una capucha que no se cae y un bolsillo para dos vendas.'],
    ['Vendas, par', 'Cuatro metros y medio cada una, algo elásticas, lavables a 40 grados.'],
    ['Taza de primera fila', 'Para el café de las cuatro de la mañana, cuando por fin empieza la estelar.'],
    ['Saco pesado, 40 kg', 'Cuelga tranquilo y oscila poco. Incluye cadena y giratorio.'],
    ['Camiseta de esquina', 'Ancha de hombros, estampada a mano.'],
    ['Cuerda rápida', 'Rodamientos en los dos mangos, longitud ajustable en segundos.'],
    ['Cartel de velada', 'Serigrafía en papel fuerte, 50 por 70 centímetros.'],
    ['Casco protector', 'Protege pómulos y mentón y aun así deja ver venir el gancho.'],
    ['Pantalón de satén', 'Ligero, ancho y con una cintura que aguanta doce asaltos.'],
    ['Llavero campana', 'Pequeño, de latón, y suena de verdad.'],
    ['Gorra de gimnasio', 'Cinco paneles, visera plana, bordada en un lado.'],
    ['Protector bucal', 'Calentar, morder y listo. Con caja para la bolsa.'],
    ['Libreta de tarjetas', 'Cincuenta peleas de doce asaltos y sitio para tu opinión sobre los jueces.'],
    ['Botas de ring', 'Altas, ligeras y con una suela que agarra al girar.'],
    ['Toalla de gimnasio', 'Pequeña para el hombro, gruesa para el último asalto.'],
  ],
};
