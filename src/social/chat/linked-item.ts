import { fromJson, type JsonValue } from '@bufbuild/protobuf';
import { ItemInfoSchema } from '../../../proto/generated/index';
import { getCfgById } from '../../items/model/item-rows';
import type { ItemInfo } from '../../items/model/piece';
import type { ChatLine } from './chat-line';
import { fieldsOf, findTag } from './find-tag';

const items = new WeakMap<ChatLine, ItemInfo | null>();

/** The record of the thing that is shown in a line, if there is such a thing. */
export function linkedItem(line: ChatLine): ItemInfo | undefined {
  if (!items.has(line)) items.set(line, read(line.msg));
  return items.get(line) ?? undefined;
}

function read(msg: string): ItemInfo | null {
  const tag = findTag(msg, 'item');
  const record = tag && fieldsOf(tag.inner).ItemInfo;
  if (!record) return null;
  try {
    // Whatever the package calls them, numbers of 64 bits are ordinary ones here.
    const item = fromJson(ItemInfoSchema, record as JsonValue, { ignoreUnknownFields: true }) as object as ItemInfo;
    return getCfgById(item.tempId) ? item : null;
  } catch {
    return null;
  }
}
