import { screen, userEvent } from '@testing-library/react-native';

/** Presses what is called so as soon as it is there: of several the one in front. */
export async function press(name: string | RegExp, role = 'button') {
  const all = await screen.findAllByRole(role, { name });
  await userEvent.press(all.at(-1) as (typeof all)[0]);
}

/** Writes into the field with this label, in place of what it holds. */
export async function type(label: string | RegExp, text: string) {
  const all = await screen.findAllByLabelText(label);
  const field = all.at(-1) as (typeof all)[0];
  await userEvent.clear(field);
  await userEvent.type(field, text);
}

/** Opens a `Select` and takes one of its options. */
export async function choose(label: string | RegExp, option: string | RegExp) {
  await press(label);
  await press(option, 'radio');
}
