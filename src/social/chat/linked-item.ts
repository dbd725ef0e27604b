import { fromJson, type JsonValue } from '@bufbuild/protobuf';
import { ItemInfoSchema } from '../../../proto/generated/index';
import { getCfgById } from '../../items/model/item-rows';
import type { ItemInfo } from '../../items/model/piece';
import type { ChatLine } from './chat-line';
import { findTag, parseFields } from './find-tag';

const itemByLine = new WeakMap<ChatLine, ItemInfo | null>();

/** Item that a chat line links to; undefined if it links to none. */
export function linkedItem(line: ChatLine): ItemInfo | undefined {
  if (!itemByLine.has(line)) itemByLine.set(line, readItem(line.msg));
  return itemByLine.get(line) ?? undefined;
}

function readItem(msg: string): ItemInfo | null {
  const tag = findTag(msg, 'item');
  const record = tag && parseFields(tag.inner).ItemInfo;
  if (!record) return null;
  try {
    // Numbers of 64 bits are ordinary numbers here, although the package's type says otherwise.
    const item = fromJson(ItemInfoSchema, record as JsonValue, { ignoreUnknownFields: true }) as object as ItemInfo;
    return getCfgById(item.tempId) ? item : null;
  } catch {
    return null;
  }
}
