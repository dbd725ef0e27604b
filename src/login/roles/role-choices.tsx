import { DownLoadManager } from '../../core/content/down-load-manager';
import { GlobalData } from '../../core/record/global-data';
import { LanguageConst } from '../../core/texts/language-const';
import { make } from '../../engine/make';
import type { Node } from '../../engine/node';
import { Column, Row } from '../../ui/kit/box';
import type { IconName } from '../../ui/kit/icon-names';
import { PlatformManager } from '../platform/platform-manager';
import { Medal } from './medal';
import type { RoleDraft } from './role-draft';

const signs: readonly IconName[] = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'];
const headOf = (race: number) => DownLoadManager.getRemoteUrl(`images/npchead/race${race}.png`);

const nameOf = (race: number): string =>
  (PlatformManager.platformReview ? LanguageConst.race_wx : LanguageConst.race)[race] ?? '';

/** The peoples on one side of the character, the vocations on the other. */
export class RoleChoices extends Row {
  onRace?: (race: number) => void;
  onVocation?: (vocation: number) => void;
  /** What was touched can't be chosen yet. */
  onClosed?: () => void;
  private readonly races = GlobalData.racelist.map((race) =>
    make(Medal, { name: `race${race}`, head: headOf(race), text: nameOf(race) }),
  );
  private readonly vocations = signs.map((icon, place) => make(Medal, { name: `tab${place}`, icon }));

  constructor(node?: Node) {
    super(node);
    this.style = { justifyContent: 'space-between', alignItems: 'center', flexGrow: 1, flexBasis: 0 };
    this.append([<Column gap={14}>{this.races}</Column>, <Column gap={4}>{this.vocations}</Column>]);
  }

  show(draft: RoleDraft): void {
    for (const [place, medal] of this.races.entries()) {
      const race = GlobalData.racelist[place]!;
      medal.visible = draft.races.includes(race);
      medal.chosen = race === draft.curRace;
      medal.closed = GlobalData.raceUnopen.includes(race);
      medal.onTap = medal.closed ? this.onClosed : () => this.onRace?.(race);
    }
    for (const [place, medal] of this.vocations.entries()) {
      const vocation = draft.vocations[place];
      medal.visible = vocation !== undefined;
      if (vocation === undefined) continue;
      medal.text = LanguageConst.vocation[vocation] ?? '';
      medal.chosen = vocation === draft.curJob;
      medal.closed = !draft.isOpen(vocation);
      medal.onTap = medal.closed ? this.onClosed : () => this.onVocation?.(vocation);
    }
  }
}
