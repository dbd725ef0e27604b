/*
 * Builds the row with the player's portrait, rank, points and power, and defines the set of
 * numbers that opponents are compared with. Name, level, class and portrait are read once, when
 * the row is created. The three numbers arrive later through the setter `own`, which can be used
 * again whenever they change.
 */
import { MyUtils } from '../../../core/my-utils';
import { GlobalData } from '../../../core/record/global-data';
import { LanguageConst } from '../../../core/texts/language-const';
import { make } from '../../../engine/make';
import { Column, Row } from '../../../ui/kit/box';
import { Head } from '../../../ui/kit/head';
import { Icon } from '../../../ui/kit/icon';
import type { IconName } from '../../../ui/kit/icon-names';
import { Label } from '../../../ui/kit/label';
import { textColor } from '../../../ui/kit/theme';
import { ownPortrait } from '../../../ui/model/ui-player-head';

/** Numbers by which the player compares himself with opponents. */
export interface ComparedNumbers {
  /** Rank; below 1 without one. */
  rank: number;
  /**
   * An opponent with more than this stands on a golden stone.
   */
  score: number;
  /**
   * Measured against the total power of an opposing team, so for team fights it has to be a team's
   * total as well.
   */
  power: number;
}

/** A number with its icon and caption. */
class CaptionedNumber extends Column {
  private readonly value;

  constructor(name: string, icon: IconName, text: string) {
    super();
    this.value = make(Label, { name, look: 'step', fit: true });
    // Equal growth lets the three columns share the width beside the portrait.
    Object.assign(this, { grow: 1, align: 'center', gap: 2 });
    this.append([
      <Row gap={6}>
        <Icon icon={icon} size={30} />
        {this.value}
      </Row>,
      <Label look="small" color={textColor.vellum.muted} text={text} />,
    ]);
  }

  set text(text: string) {
    this.value.text = text;
  }
}

/** Row with the player's rank, points and power, to compare with those of the opponents. */
export class OwnNumbers extends Row {
  private readonly rank = new CaptionedNumber('txt_rank', 'ranking', 'My rank');
  private readonly score = new CaptionedNumber('txt_jjcount', 'honour', 'Points');
  /**
   * Created in the constructor, because its caption depends on the arena's dialog.
   */
  private readonly power: CaptionedNumber;

  constructor(powerCaption: string) {
    super();
    this.power = new CaptionedNumber('txt_zhanli', 'power', powerCaption);
    this.skin = 'rowOwn';
    this.style = { height: 100, paddingHorizontal: 16, paddingBottom: 4 };
    const head = make(Head, { size: 80 });
    const { name, level, vocation } = GlobalData.playerData;
    head.show({ name, level, vocation, head: ownPortrait() });
    this.append([head, this.rank, this.score, this.power]);
  }

  /**
   * Rank 128 is shown as "128"; 0 or less gives the text for players without a rank.
   */
  set own({ rank, score, power }: ComparedNumbers) {
    this.rank.text = rank > 0 ? `${rank}` : LanguageConst.rank_no_ranking;
    this.score.text = MyUtils.formatNum2(score);
    this.power.text = MyUtils.formatNum2(power);
  }
}
