/*
 * Shows the talents of three sample players, one per tab. The names of the tabs are the keys of
 * createByName, and choosing one builds that player and passes it to the shared talent view, which
 * is shown inside the content column. createPlayer reads the talents from the design table and
 * spends a number of points on them in table order.
 */
import { VOCATION } from '../../src/core/constants/codes';
import { make } from '../../src/engine/make';
import { talentTable } from '../../src/growth/talents/talent-table';
import type { ViewedPlayer } from '../../src/growth/talents/viewed-player';
import { BaseView } from '../../src/ui/dialogs/base-view';
import { DialogName } from '../../src/ui/dialogs/dialog-name';
import { Column } from '../../src/ui/kit/box';
import { Tab } from '../../src/ui/widgets/tab';
import type { Page } from '../page';

/** Returns another player with some talents, from the first one of a talent page on, and with these skills. */
function createPlayer(vocation: number, page: number, points: number, skills: readonly number[]): ViewedPlayer {
  let left = points;
  // The table lists talents by level, so lv 1 picks each talent once.
  const own = talentTable.all().filter((one) => one.vocation === vocation && one.ascription === page && one.lv === 1);
  // Skill levels fall from 10 by one per skill, so six skills end at 5. The rune entry refers to
  // the second skill, so callers must pass at least two.
  return {
    playerMsg: { vocation, lv: 60 },
    currSkillIndex: page,
    vTalents: own.map(({ id, maxLv }) => {
      // Fills each talent up to its maximum before the next gets anything. With 26 points and
      // maxima of 10, the talents get 10, 10, 6 and then 0. Points beyond the sum of all maxima
      // are left over.
      const exp = Math.min(left, maxLv);
      left -= exp;
      return { id, exp };
    }),
    skillQuick: skills.map((id, index) => ({ index, skillId: `${id}` })),
    skillList: skills.map((id, i) => ({ id: `${id}`, lv: 10 - i, exp: 0, type: 0, releaseNum: 1, cdLeft: 0 })),
    fuwenList: [{ skillId: `${skills[1]}`, id: 'I0041224', qiYong: 1 }],
  };
}

/**
 * These are functions so that the talent table is read when a tab is chosen, and not while the
 * module loads.
 */
const createByName = {
  Corin: () => createPlayer(VOCATION.WARRIOR, 1, 26, [10001, 10002, 10101, 10004, 10010, 10019]),
  Wren: () => createPlayer(VOCATION.HUNTER, 3, 11, [50001, 50103, 50003, 50004]),
  Maud: () => createPlayer(VOCATION.MAGE, 0, 0, [20001, 20002, 20004]),
};
const names = Object.keys(createByName) as (keyof typeof createByName)[];

/** Talents of other players. Maud has none. */
class Others extends BaseView {
  private readonly tab = make(Tab, { look: 'inner', tabs: names });
  private readonly content = make(Column, { grow: 1 });

  view = () => {
    this.style = { flexGrow: 1, flexDirection: 'column', gap: 16 };
    return [this.tab, this.content];
  };

  override onLoad(): void {
    this.tab.bindSelectHandler((index) =>
      this.showSubView(DialogName.VocationTalentForOtherView, this.content, 0, createByName[names[index]!]()),
    );
    // Shows the first player without a tap. The handler has to be bound before this, as it is what
    // fills the content.
    this.tab.selectIndexWithNotify(0);
  }
}

export const page: Page = { title: 'Talents', place: 19, make: () => <Others /> };
