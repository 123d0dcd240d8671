import { randomBytes } from '@/platform/random';

/** Without letters and digits that look alike. */
const CHARACTERS = 'abcdefghjkmnpqrstuvwxyzABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const LENGTH = 12;

/** The bytes that give each character with the same chance. */
const FAIR = 256 - (256 % CHARACTERS.length);

export function newPassword(): string {
  let password = '';
  while (password.length < LENGTH) {
    const bytes = [...randomBytes(LENGTH)].filter(byte => byte < FAIR);
    password += bytes.map(byte => CHARACTERS[byte % CHARACTERS.length]).join('');
  }
  password = password.slice(0, LENGTH);
  return /[a-z]/.test(password) && /[A-Z]/.test(password) && /\d/.test(password) ? password : newPassword();
}
