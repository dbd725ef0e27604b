/*
 * Builds a gallery page of six sample cards under a row of tabs. makeShowcase creates the header
 * first, because the showcase takes it as a property, and then hands over the cards with setData.
 * The details of a card come from detailsOf, which the showcase receives as a function and which
 * looks at nothing but the state of the card.
 */
import { make } from '../../src/engine/make';
import { Button } from '../../src/ui/kit/button';
import { CostLine } from '../../src/ui/kit/cost';
import type { Exhibit } from '../../src/ui/kit/showcase/exhibit';
import type { ExhibitDetails } from '../../src/ui/kit/showcase/exhibition';
import { Showcase } from '../../src/ui/kit/showcase/showcase';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';
import { pictureUrl } from '../pictures';

/**
 * The short names get their folders here, so 'wolf' becomes 'monster/wolf'. Cards that aren't
 * owned or worn leave out stars.
 */
const createCard = (name: string, model: string, head: string, rest: Pick<Exhibit, 'quality' | 'state' | 'stars'>) => ({
  name,
  model: `monster/${model}`,
  picture: pictureUrl(`monsterhead/${head}`),
  ...rest,
});

/**
 * The hermit is written out in full because createCard always sets a model, and this card has a
 * level pair and a portrait instead.
 */
const makeCards = (): readonly Exhibit[] => [
  createCard('Marsh Hopper', 'sprout', 'sprout_marsh', { quality: 2, state: 'owned', stars: 3 }),
  createCard('Brook Boar', 'boar', 'boar_brook', { quality: 3, state: 'worn', stars: 2 }),
  createCard('Grey Wolf', 'wolf', 'wolf_grey', { quality: 4, state: 'owned', stars: 4 }),
  createCard('Thorn Ogre', 'ogre', 'ogre_thorn', { quality: 5, state: 'ready' }),
  createCard('Night Owl', 'bird', 'bird_night', { quality: 3, state: 'locked' }),
  {
    name: 'Grey Hermit',
    quality: 5,
    state: 'owned',
    level: [6, 10],
    picture: pictureUrl('portrait/player/dwarf_mage'),
    portrait: pictureUrl('portrait/player/dwarf_mage'),
  },
];

/**
 * An owned card has 5 of the 4 pieces needed, so its cost is covered. Any other state, 'worn'
 * included, has 3 of 4.
 */
const detailsOf = ({ state }: Exhibit): ExhibitDetails => ({
  bonuses: [
    { name: 'Attack', now: '+48', next: '+56' },
    { name: 'Stamina', now: '+30', next: '+35' },
  ],
  facts: [
    { icon: 'map', text: 'Fernhollow' },
    { icon: 'power', text: '+412' },
  ],
  line: <CostLine text="Next star" costs={[{ icon: 'collection', have: state === 'owned' ? 5 : 3, need: 4 }]} />,
  buttons: [<Button text="View" grow={1} />, <Button text="Upgrade" look="primary" grow={1.4} />],
});

function makeShowcase(): Showcase {
  const header = make(Tab, { look: 'inner', tabs: ['All', 'Forest', 'Marsh'] });
  const showcase = make(Showcase, { header, makeDetails: detailsOf });
  showcase.setData(makeCards(), 2);
  return showcase;
}

/** Page with cards of a collection, and the details of the selected one. */
export const page: Page = { title: 'Showcase', place: 17, make: makeShowcase };
