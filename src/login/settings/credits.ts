import { HtmlUtils } from '../../core/html-utils';

/** Link to the licences. Only production builds contain the file with them. */
const licences = import.meta.env.PROD
  ? `\n${HtmlUtils.addUnderline(HtmlUtils.addLink('Read all licences', { type: 'licences' }))}`
  : '';

/** People and projects whose work the game uses. */
export const credits = `<color=#FFCC00>Icons</color>
Made by Lorc, Delapouite, Skoll, Caro Asercion, Cathelineau, Faithtoken, sbed, DarkZaitzev, Willdabeast, Carl Olsen and others, from game-icons.net. They are under the licence CC BY 3.0 (creativecommons.org/licenses/by/3.0) and were recoloured for this game.
<color=#FFCC00>Fonts</color>
Signika, Grenze and Noto Sans SC, under the SIL Open Font License.
<color=#FFCC00>Software</color>
PixiJS, Yoga, the Spine Runtimes and others.${licences}`;
