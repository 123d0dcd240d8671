import { useDeferredValue, useMemo, useState } from 'react';
import { t } from '@/core/texts';
import { useDraft } from '@/core/useDraft';
import { Check } from '@/kit/Check';
import type { Option } from '@/kit/choices';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { Sheet } from '@/kit/Sheet';
import { TextField } from '@/kit/TextField';
import { WT } from '@/kit/tables';
import type { Position } from '@/steel/records';
import { idsOfForm } from '@/steel/save';
import { ST } from '@/steel/texts';
import { TrText } from '@/ui/TrText';
import { analyse, type Pasted, titlesIn } from './analyse';
import { ColumnMap } from './ColumnMap';
import { Preview } from './Preview';
import { previewOf } from './toPos';

type Props = {
  pid: number;
  types: readonly Option[];
  onApply: (positions: Position[]) => Promise<unknown>;
  onClose: () => void;
};

const EXAMPLE = ['Poz', 'Adet', 'Profil', 'Malzeme', 'Uzunluk', 'kg/adet'].join('\t');

const NOTHING = { text: '' };

/** Makes positions of a table from another program: it is pasted, then shown as it was understood. */
export function BulkSheet({ pid, types, onApply, onClose }: Props) {
  const name = `pasted positions ${pid}`;
  const { values, edit, save, ...draft } = useDraft(name, NOTHING);
  const { text } = values;
  const [pasted, setPasted] = useState<Pasted | null>(null);
  const [all, setAll] = useState({ assembly: '', type_key: types[0]?.[0] ?? '' });
  const [idsOf] = useState(() => idsOfForm(name, draft.isDirty));
  const close = () => draft.leave(onClose);

  // The fields answer at once, thousands of rows follow.
  const shown = useDeferredValue(pasted);
  const rows = useMemo(() => (shown ? previewOf(shown) : []), [shown]);
  const assembly = all.assembly.trim();

  async function apply() {
    const imported = (pasted ? previewOf(pasted) : []).flatMap(({ skipped, position }) => (skipped ? [] : [position]));
    if (!imported.length) throw new Error(t('Aktarılacak geçerli satır yok'));
    const ids = idsOf(imported.map(({ pos_no, assembly }) => `${pos_no} ${assembly}`));
    const positions = imported.map((position, i) => ({
      ...position,
      id: ids[i] ?? '',
      assembly: assembly || position.assembly,
      type_key: all.type_key,
    }));
    await save(async changes => {
      await onApply(positions);
      return changes;
    });
  }

  if (!pasted) {
    return (
      <Sheet
        visible
        title={ST('poz_bulk_paste_title')}
        onClose={close}
        actions={[
          { label: ST('cancel'), onPress: close },
          { label: ST('next'), primary: true, onPress: () => setPasted(analyse(text)) },
        ]}
      >
        <TrText style={WT.r}>{ST('poz_bulk_hint')}</TrText>
        <TextField
          multiline
          value={text}
          onChangeText={pasted => edit({ text: pasted })}
          placeholder={EXAMPLE}
          autoCorrect={false}
          autoCapitalize="none"
          inputStyle={{ minHeight: 200, fontFamily: 'monospace', fontSize: 12 }}
        />
      </Sheet>
    );
  }
  return (
    <Sheet
      visible
      title={ST('poz_bulk_paste_title')}
      onClose={close}
      actions={[
        { label: ST('back'), onPress: () => setPasted(null) },
        { label: ST('imp_apply'), primary: true, onPress: apply },
      ]}
    >
      <TrText style={WT.r}>{ST('poz_bulk_map')}</TrText>
      <ColumnMap pasted={pasted} onChange={columns => setPasted({ ...pasted, columns })} />
      <Check
        label={t('İlk satır başlık')}
        value={pasted.titles >= 0}
        onChange={has => setPasted({ ...pasted, titles: has ? titlesIn(pasted.rows) : -1 })}
      />
      <Row>
        <TextField
          label={ST('l_assembly')}
          placeholder={t('tümüne uygula')}
          maxLength={80}
          value={all.assembly}
          onChangeText={assembly => setAll({ ...all, assembly })}
          style={half}
        />
        <Select
          label={ST('l_type')}
          value={all.type_key}
          options={types}
          onChange={type_key => setAll({ ...all, type_key })}
          style={half}
        />
      </Row>
      <Preview rows={rows} assembly={assembly} />
    </Sheet>
  );
}
