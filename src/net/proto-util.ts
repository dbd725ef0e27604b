import { create, fromBinary, type MessageInitShape, toBinary } from '@bufbuild/protobuf';
import { MessageProto } from './message-proto';

const NOTHING = new Uint8Array();

/** Writes the bodies of requests and reads those of the server's messages. */
export class ProtoUtil {
  /** Without a body, a request that has one sends it empty. */
  static encode(number: number, body?: object | null): Uint8Array {
    const type = MessageProto.reqProtoMap.get(number);
    return type ? toBinary(type, create(type, body as MessageInitShape<typeof type>)) : NOTHING;
  }

  /** A refusal has a body only when there is something in it. */
  static decode(number: number, code: number, bytes: Uint8Array): object | undefined {
    const type = MessageProto.respProtoMap.get(number);
    return type && (code === 0 || bytes.length) ? fromBinary(type, bytes) : undefined;
  }
}
