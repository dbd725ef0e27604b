import { make } from '../../../engine/make';
import { animate } from '../../../engine/motion';
import { Image } from '../../../engine/pictures/image';
import type { Answers } from '../../../net/message-proto';
import { crestUrl } from '../../../social/guild/coat-of-arms';
import { GuildManager } from '../../../social/guild/guild-manager';
import { BaseDialog } from '../../../ui/dialogs/base-dialog';
import { motion } from '../../../ui/kit/appear';
import { Column, Row } from '../../../ui/kit/box';
import { Button } from '../../../ui/kit/button';
import { Popup } from '../../../ui/kit/frame';
import { SkinPicture } from '../../../ui/kit/icon';
import { Label } from '../../../ui/kit/label';
import { color, textColor } from '../../../ui/kit/theme';
import { Outcome } from '../outcomes';
import { tierName } from '../tiers';
import { Versus } from '../versus';

const DIALOG_WIDTH = 706;
/** Size of the two crests: the old tier's and the new one's. */
const CREST_SIZE = { old: 128, new: 160 } as const;
/** Scale from which the crest of a new tier drops in. */
const CREST_START_SCALE = 1.6;
const CREST_DROP_SECONDS = 0.18;
const { good, bad, muted } = textColor.vellum;

const outcomeTitles: Readonly<Record<number, { text: string; color: string }>> = {
  [Outcome.WIN]: { text: 'Victory', color: color.gold3 },
  [Outcome.LOSS]: { text: 'Defeat', color: '#C9D3EE' },
  [Outcome.DRAW]: { text: 'Draw', color: textColor.ink.title },
};

interface CrestProps {
  tier: number;
  score: number;
  size: number;
  isNew?: boolean;
}

const Crest = ({ tier, score, size, isNew }: CrestProps) => {
  const crest = make(Image, { src: crestUrl(tier), style: { width: size, height: size } });
  if (isNew && !motion.isReduced) {
    crest.node.scale.set(CREST_START_SCALE);
    animate(crest.node, crest).to(CREST_DROP_SECONDS, { scale: 1 }, 'cubicOut').start();
  }
  return (
    <Column align="center" gap={2} style={{ width: 190 }}>
      <Row style={{ height: CREST_SIZE.new }}>{crest}</Row>
      <Label look="heading" text={tierName(tier)} />
      <Label look="heavy" color={muted} text={`${score} points`} />
    </Column>
  );
};

/** Dialog with the final result of a guild duel, which is shown once. */
export class GuildPKResultDlg extends BaseDialog<Answers[1122]> {
  override kind = 'popup' as const;
  private readonly versus = make(Versus, { style: { alignSelf: 'stretch' } });
  private readonly outcome = make(Label, { look: 'triumph' });
  private readonly tiers = make(Row, { gap: 26, justify: 'center', style: { alignSelf: 'stretch' } });

  view = () => (
    <Popup title="Guild Duel" style={{ width: DIALOG_WIDTH }} pageStyle={{ padding: 24, gap: 16 }}>
      {[this.versus, this.outcome, this.tiers]}
      <Row style={{ alignSelf: 'stretch', marginHorizontal: 8, marginBottom: 4 }}>
        <Button text="Confirm" look="primary" grow={1} onTap={this.onClickCloseBtn} />
      </Row>
    </Popup>
  );

  override refresh(result?: Answers[1122]): void {
    if (!result) return;
    GuildManager.onSetIsOpenPKResult();
    const { oldguildRank, newguildRank, oldRankScore, newRankScore } = result;
    const { guildId = '', bangpaiName = '' } = GuildManager.getGuildInfo();
    const by = newRankScore - oldRankScore;
    this.versus.show(
      { id: guildId, name: bangpaiName, serverId: result.serverId, stars: result.guildStar },
      result.otherServerId
        ? {
            id: result.otherGuildId,
            name: result.otherGuildName,
            serverId: result.otherServerId,
            stars: result.otherGuildStar,
          }
        : undefined,
    );
    Object.assign(this.outcome, outcomeTitles[result.resultType] ?? outcomeTitles[Outcome.DRAW]);
    this.tiers.replaceChildren([
      <Crest tier={oldguildRank} score={oldRankScore} size={CREST_SIZE.old} />,
      <Column align="center" gap={6}>
        <SkinPicture skin="becomes" tint={muted} />
        {by !== 0 && <Label look="step" color={by > 0 ? good : bad} text={`${by > 0 ? '+' : ''}${by}`} />}
      </Column>,
      <Crest tier={newguildRank} score={newRankScore} size={CREST_SIZE.new} isNew={newguildRank !== oldguildRank} />,
    ]);
  }
}
