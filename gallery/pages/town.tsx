/*
 * Opens the town with made-up locks, red dots and three characters. The houses are dressed in
 * onArrive, by looking up each house's name in the two lists, while the figures are set straight
 * after the town is made.
 */
import { ItemIndex } from '../../src/core/constants/codes';
import { make } from '../../src/engine/make';
import { Town } from '../../src/hud/town/town';
import { UserModelComp } from '../../src/ui/model/user-model-comp';
import type { Page } from '../page';

const figures = [
  { race: 2, vocation: 5, held: ['E0030006'] },
  { race: 1, vocation: 1, held: ['E0030001', 'E0030002'] },
  { race: 3, vocation: 6, held: ['E0030007', 'E0030008'] },
] as const;

const housesWithDot = ['btn_richang', 'btn_mail', 'btn_family', 'btn_smshop'];
/**
 * A house that isn't listed here gets an empty text below, which leaves it open.
 */
const lockTexts: Readonly<Record<string, string>> = { btn_paimai: 'Level 32', btn_hecheng: 'Level 40' };

/** Returns the town for a player whose level is too low for some of its houses. */
function openTown(): Town {
  const town = make(Town, {
    // Reads the constant town, so it may not run before make has returned.
    onArrive() {
      for (const house of town.houses) {
        house.locked = lockTexts[house.name] ?? '';
        // Passes false as well as true, so each house gets a definite state.
        house.redPoint.forcedShow(housesWithDot.includes(house.name));
      }
    },
  });
  town.characterFigures = figures.map(({ race, vocation, held }) => {
    const figure = new UserModelComp();
    const equipList = held.map((tempId) => ({ tempId }));
    figure.showPlayer({ playerMsg: { race, vocation }, equipList, currEquipUse: ItemIndex.bodyEquip1 });
    return figure;
  });
  return town;
}

export const page: Page = { title: 'Town', place: 61, make: openTown };
