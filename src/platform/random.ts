import { getRandomBytes } from 'expo-crypto';

/** Bytes that nobody can foresee: for passwords. */
export const randomBytes = (count: number): Uint8Array => getRandomBytes(count);
