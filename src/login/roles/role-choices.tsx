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

const classIcons: readonly IconName[] = ['warrior', 'mage', 'priest', 'rogue', 'hunter', 'paladin'];
const raceHead = (race: number) => DownLoadManager.getRemoteUrl(`images/npchead/race${race}.png`);

/** Races on the left of the character, and classes on the right, in the dialog that creates a character. */
export class RoleChoices extends Row {
  onRace?: (race: number) => void;
  onVocation?: (vocation: number) => void;
  /** Called when the player taps a race or class that isn't open yet. */
  onClosed?: () => void;
  private readonly races = GlobalData.racelist.map((race) => ({
    race,
    medal: make(Medal, { name: `race${race}`, head: raceHead(race) }),
  }));
  private readonly vocations = classIcons.map((icon, place) => make(Medal, { name: `tab${place}`, icon }));

  constructor(node?: Node) {
    super(node);
    this.style = { justifyContent: 'space-between', alignItems: 'center', flexGrow: 1, flexBasis: 0 };
    this.append([
      <Column gap={14}>{this.races.map(({ medal }) => medal)}</Column>,
      <Column gap={4}>{this.vocations}</Column>,
    ]);
  }

  show(draft: RoleDraft): void {
    const { race: names, race_wx: namesInReview } = LanguageConst;
    for (const { race, medal } of this.races) {
      const isOpen = !GlobalData.raceUnopen.includes(race);
      const name = (PlatformManager.platformReview ? namesInReview : names)[race] ?? '';
      medal.visible = draft.races.includes(race);
      medal.chosen = race === draft.curRace;
      medal.text = isOpen ? name : '';
      medal.onTap = isOpen ? () => this.onRace?.(race) : this.onClosed;
    }
    for (const [place, medal] of this.vocations.entries()) {
      const vocation = draft.vocations[place] ?? 0;
      const isOpen = draft.isClassOpen(vocation);
      medal.visible = vocation > 0;
      medal.chosen = vocation === draft.curJob;
      medal.text = isOpen ? (LanguageConst.vocation[vocation] ?? '') : '';
      medal.onTap = isOpen ? () => this.onVocation?.(vocation) : this.onClosed;
    }
  }
}
