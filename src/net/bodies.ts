import type { MessageShape } from '@bufbuild/protobuf';
import type * as schemas from '../../proto/generated/index';

type Schemas = typeof schemas;

/** What the schema in `proto/` calls the bodies of messages. */
export type BodyName = keyof { [K in keyof Schemas as K extends `${infer Name}Schema` ? Name : never]: unknown };

/**
 * A body as it is read: all its lists, numbers and texts are there, and records that were sent. Numbers are ordinary
 * ones, in however many bits the schema counts.
 */
export type Body<Name extends BodyName> = Plain<MessageShape<Schemas[`${Name}Schema`]>>;

type Plain<T> = T extends bigint
  ? number
  : T extends Uint8Array
    ? Uint8Array
    : T extends readonly (infer Entry)[]
      ? Plain<Entry>[]
      : T extends object
        ? { [Field in keyof T as Field extends `$${string}` ? never : Field]: Plain<T[Field]> }
        : T;

/** A body as it is written: what is left out arrives as 0, "" or an empty list. */
export type Given<T> = T extends Uint8Array
  ? Uint8Array
  : T extends readonly (infer Entry)[]
    ? readonly Given<Entry>[]
    : T extends object
      ? keyof T extends never
        ? Nothing
        : { readonly [Field in keyof T]?: Given<T[Field]> }
      : T;

/** Fields that the schema lacks would be lost on the way. */
export type Nothing = { readonly [field: string]: never };
