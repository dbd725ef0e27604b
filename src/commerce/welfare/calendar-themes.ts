import type { SceneOptions } from '../widgets/animated-scene';

/** Scene above the sign-in calendar, and the colour of the calendar's pages. */
interface CalendarTheme extends SceneOptions {
  colour: string;
}

/** Themes of the calendar, which alternate from round to round. */
export const calendarThemes: readonly CalendarTheme[] = [
  {
    colour: '#3F77BD',
    place: { sky: ['#3C5FA8', '#9CC3E4', '#F4F0FF'], hill: '#DCE8F8', ground: '#F8FBFF', sun: 0.28 },
    actors: [
      { model: 'pifu/human_frost5', x: 0.28, up: 20, scale: 0.98 },
      { model: 'monster/boar_snow', x: 0.62, up: 26, scale: 1.04, looksLeft: true },
      { model: 'player/dwarf_hunter', x: 0.82, up: 30, scale: 0.9, looksLeft: true },
    ],
  },
  {
    colour: '#B7643C',
    place: { sky: ['#8C4A5E', '#E9A06E', '#FFE9B8'], hill: '#C98A54', ground: '#8E5A34', sun: 0.7 },
    actors: [
      { model: 'player/tinker_mage', x: 0.2, up: 20, scale: 0.88 },
      { model: 'monster/stag_autumn', x: 0.45, up: 26, scale: 0.98 },
      { model: 'pifu/human_gardener5', x: 0.78, up: 28, scale: 0.98, looksLeft: true },
    ],
  },
];
