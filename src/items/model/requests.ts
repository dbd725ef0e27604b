import { AudioManager } from '../../core/audio-manager';
import { ItemIndex } from '../../core/constants/codes';
import { MyLog } from '../../core/my-log';
import { MsgId } from '../../net/message-proto';
import { sendRequest, unboundSender } from '../../net/send-request';
import { PopManager } from '../../ui/popups/pop-manager';
import { canWear } from './better';
import { findPiece, getEmptyIndex, pieceOf } from './owned-items';
import type { ItemInfo } from './piece';

/**
 * Puts an item on, in place of `worn` or where the server finds best. If that binds the item to the player, he is asked
 * first, unless the server will refuse it anyway.
 */
export function putOnEquip(item: ItemInfo, worn?: ItemInfo, done?: () => void): void {
  const { uuid, isBind } = item;
  const { currIndexX: tarIndexX, currIndexY: tarIndexY } = worn ?? { currIndexX: -1, currIndexY: -1 };
  const send = () => {
    // The item may have moved while the player thought about it.
    const { currIndexX, currIndexY } = findPiece(uuid) ?? item;
    sendRequest(unboundSender, MsgId.C2S_52, { currIndexX, currIndexY, tarIndexX, tarIndexY, uuid }, () => {
      AudioManager.getInstance().playSound('equip.mp3');
      done?.();
    });
  };
  const piece = pieceOf(item);
  if (isBind === 1 || (piece && !canWear(piece))) send();
  else PopManager.showPop('Equipping will bind this item to you. Confirm?', send);
}

export const takeOffEquip = ({ currIndexX, currIndexY, uuid }: ItemInfo): void =>
  sendRequest(unboundSender, MsgId.C2S_51, { currIndexX, currIndexY, uuid });

/**
 * Moves an item into a container: into `slot`, or into the first free one. `isStored`: moves it from the storage into
 * the bag.
 */
export function movePosition(
  item: ItemInfo,
  container: number,
  slot = -1,
  isStored = false,
  onRefuse?: () => void,
): void {
  const { uuid: Id, currIndexX, currIndexY } = item;
  const tarIndexX = isStored ? ItemIndex.pteEquipBag : container;
  const tarIndexY = isStored ? -1 : slot < 0 ? getEmptyIndex(container) : slot;
  if (!isStored && tarIndexY < 0) MyLog.log('no room in', container);
  else
    sendRequest(
      unboundSender,
      MsgId.C2S_57,
      { Id, currIndexX: isStored ? ItemIndex.storage : currIndexX, currIndexY, tarIndexX, tarIndexY },
      undefined,
      onRefuse,
    );
}

/** Not implemented: the server has no such requests yet. */
export const sendDelItem = (_id: string, _count: number, _container: number, _slot: number): void => {};
export const itemSplit = (): void => {};
