/*
 * Draws one help topic as a card that its owner folds and unfolds. The card keeps no state: isOpen
 * comes in as a property, a tap calls onFold, and the owner builds new cards. Details are created
 * only for the open topic, and they lead to two actions, claiming the reward or running the
 * topic's command.
 */
import { make } from '../../engine/make';
import { MsgId } from '../../net/message-proto';
import { sendRequest } from '../../net/send-request';
import { DialogName } from '../../ui/dialogs/dialog-name';
import { isCommandAvailable } from '../../ui/dialogs/features';
import { LayerManager } from '../../ui/dialogs/layer-manager';
import { Column, Row } from '../../ui/kit/box';
import { Button } from '../../ui/kit/button';
import { SkinPicture } from '../../ui/kit/icon';
import { Label } from '../../ui/kit/label';
import { RichText } from '../../ui/kit/rich-text';
import { PopManager } from '../../ui/popups/pop-manager';
import { RedPointManager } from '../../ui/red-dots/red-point-manager';
import { ClaimButton } from '../../ui/rewards/claim-button';
import { GiftCells } from '../../ui/rewards/gift-cells';
import { ZoneView } from '../adventure/zone-view';
import { runTaskCommand } from '../quests/run-task-command';
import { ReadTopics } from './read-topics';
import { type TopicRow, topicTable } from './topic-table';

/** Style of the picture: with this height, two titles and an open topic fill the page. */
const PICTURE_STYLE = { height: 290 };

interface TopicCardProps {
  topic: TopicRow;
  isOpen: boolean;
  onFold: () => void;
}

const closeDialog = () => LayerManager.instance?.closeDlg(DialogName.GonglueDlg);

/** Title of a help topic. A tap unfolds the text. */
export function TopicCard({ topic, isOpen, onFold }: TopicCardProps) {
  const { id, title } = topic;
  const arrow = make(SkinPicture, { skin: 'arrow' });
  // A quarter turn, in radians, marks the unfolded card.
  if (isOpen) arrow.node.rotation = Math.PI / 2;
  const card = (
    <Column name={`topic${id}`} skin="row" style={{ paddingHorizontal: 20 }} onTap={onFold}>
      <Row justify="space-between" style={{ height: 76 }}>
        <Label name="lbTitle" look="heading" text={title} />
        {arrow}
      </Row>
      {isOpen && <TopicDetails topic={topic} />}
    </Column>
  );
  // The dot needs the finished card, so it is set after the card has been built. It follows the
  // same isNew that decides the state of the claim button below.
  RedPointManager.showOrHideRed(card, ReadTopics.getInstance().isNew(id));
  return card;
}

function TopicDetails({ topic: { id, text, cmd, awards } }: Pick<TopicCardProps, 'topic'>) {
  // The reward panel is opened from the callback of the request, not on the tap itself. The awards
  // are copied because the table's row is read-only. The button changes when the server's new list
  // makes the dialog redraw.
  const onClaim = (button: Button) =>
    sendRequest(button, MsgId.C2S_461, { str: id }, () => PopManager.showRewardPanel([...awards]));
  // The picture's zone is the topic's position in the whole table, not on its tab, so a topic
  // keeps its picture wherever its tab stands. The button for details is left out if the topic's
  // command isn't available.
  return (
    <Column name={`more${id}`} gap={18} style={{ paddingBottom: 20 }}>
      {make(ZoneView, { zone: topicTable.all().findIndex((topic) => topic.id === id), style: PICTURE_STYLE })}
      {make(RichText, { name: 'nodeStr', text })}
      <Row gap={14}>
        {make(GiftCells, { size: 72, items: awards, style: { marginRight: 'auto' } })}
        {isCommandAvailable(cmd) && (
          <Button name="btnDetails" text="Details" size="small" onTap={() => runTaskCommand(cmd, closeDialog)} />
        )}
        {make(ClaimButton, {
          size: 'small',
          style: { width: 150 },
          onClaim,
          state: ReadTopics.getInstance().isNew(id) ? 'claimable' : 'claimed',
        })}
      </Row>
    </Column>
  );
}
