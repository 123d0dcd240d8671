import { wt } from '@/core/server/webDict';
import { dotted } from '@/core/texts';
import { Button } from '@/kit/Button';
import { Row } from '@/kit/Row';
import { TextField } from '@/kit/TextField';
import { Err } from '@/ui/Err';
import type { useParts } from './useParts';

type Props = { parts: ReturnType<typeof useParts>; value: string; onChange: (value: string) => void };

/** The number of a part, with those that hold what was typed. */
export function PartField({ parts, value, onChange }: Props) {
  const found = parts.suggest(value);
  return (
    <>
      <TextField
        label={wt('dy.p_part')}
        placeholder={wt('dy.p_part_ph')}
        maxLength={80}
        autoCapitalize="none"
        autoCorrect={false}
        value={value}
        onChangeText={onChange}
      />
      <Err text={parts.err} onRetry={parts.reload} />
      {found.length > 0 && (
        <Row>
          {found.map(({ p, d }) => (
            <Button key={p} sm kind="ghost" title={dotted(p, d)} onPress={() => onChange(p)} />
          ))}
        </Row>
      )}
    </>
  );
}
