import { useState } from 'react';
import { wt } from '@/core/server/webDict';

const NOTHING = { current: '', fresh: '', repeated: '' };

/** The fields in which somebody changes his own password. What is typed lives here alone: the phone keeps drafts. */
export function usePasswordFields() {
  const [typed, setTyped] = useState(NOTHING);

  const field = (name: keyof typeof NOTHING, label: string, hint?: string) =>
    ({
      label,
      hint,
      value: typed[name],
      onChangeText: (text: string) => setTyped(now => ({ ...now, [name]: text })),
      secureTextEntry: true,
      autoCapitalize: 'none',
      autoCorrect: false,
      autoComplete: name === 'current' ? 'current-password' : 'new-password',
    }) as const;

  const fields = [
    field('current', wt('settings.pw_current')),
    field('fresh', wt('settings.pw_new'), wt('settings.pw_rule')),
    field('repeated', wt('settings.pw_new2')),
  ];
  return { typed, fields };
}
