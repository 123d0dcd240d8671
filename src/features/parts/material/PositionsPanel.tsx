import { useCallback, useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { say } from '@/core/dialogs';
import { t } from '@/core/texts';
import { Button } from '@/kit/Button';
import type { Option } from '@/kit/choices';
import { EmptyList } from '@/kit/EmptyList';
import { Panel } from '@/kit/Panel';
import { half, Row } from '@/kit/Row';
import { Select } from '@/kit/Select';
import { SearchBox } from '@/kit/TextField';
import { usePageSheet } from '@/kit/useSheet';
import type { Position } from '@/steel/records';
import type { Calculator } from './calc';
import { exportXlsx } from './exportXlsx';
import { PositionTable } from './PositionTable';
import { PosSheet } from './PosSheet';
import { BulkSheet } from './paste/BulkSheet';
import { RollupTable } from './RollupTable';
import type { Material } from './useMaterial';
import type { Rows } from './useRows';

type Props = { calc: Calculator; material: Material; rows: Rows };

/** Finds, shows, adds and changes positions. */
export function PositionsPanel({ calc, material, rows }: Props) {
  const [edited, edit, closeEdited] = usePageSheet<{ position: Position; isNew: boolean }>(`position ${material.pid}`);
  const [isPasting, openPasted, closePasted] = usePageSheet(`pasted positions ${material.pid}`);
  const { canEdit, steel } = material;
  const { filter, visible, show } = rows;
  const { types, lists } = calc;

  const open = useCallback((position: Position) => {
    if (position.stueckliste_id)
      say(position.pos_no || t('Poz'), t('Bu satır Stückliste içe aktarımından geldi — değiştirilemez'));
    else edit({ position, isNew: false });
  }, []);

  function addRow() {
    const blank = {
      stueckliste_id: filter.list,
      type_key: types[0]?.[0] ?? 'profil',
      pos_no: '',
      assembly: '',
      profile: '',
      material: '',
      qty: 1,
      length_mm: 0,
      area_m2: 0,
      weight_unit_kg: 0,
      weight_total_kg: 0,
    };
    edit({ isNew: true, position: { ...blank, id: '' } });
  }

  /** If the answer to a save was lost, the new load shows what became of it. */
  function close() {
    closeEdited();
    closePasted();
    steel.reload();
  }

  async function addPasted(positions: Position[], isAgain: boolean) {
    await material.add(positions, isAgain);
    close();
    say(t('Toplu Yapıştır'), t('{n} poz eklendi', { n: positions.length }));
  }

  return (
    <Panel flush>
      <View style={styles.controls}>
        <SearchField onSearch={text => show({ text })} />
        <Row>
          <Select
            value={filter.list}
            options={[['', t('Tüm listeler')], ...lists.map(({ id, name }): Option => [id, name ?? ''])]}
            onChange={list => show({ list })}
            style={half}
          />
          <Select
            value={filter.type}
            options={[['', t('Tüm türler')], ...types]}
            onChange={type => show({ type })}
            style={half}
          />
          {canEdit && <Button title={t('+ Satır')} onPress={addRow} style={half} />}
          {canEdit && <Button title={t('Toplu Yapıştır')} onPress={() => openPasted({})} style={half} />}
          <Select
            value={filter.view}
            options={[
              ['asm', t('Montaj bazında')],
              ['rollup', t('Poz no bazında toplam ihtiyaç')],
            ]}
            onChange={next => show({ view: next })}
            style={half}
          />
          <Button kind="ghost" title={t('Excel')} onPress={() => exportXlsx(visible, calc)} style={half} />
        </Row>
      </View>
      {!visible.length ? (
        <EmptyList
          none={
            filter.view === 'asm' ? `${t('Poz yok.')} ${t('Stückliste aktarın veya manuel ekleyin.')}` : t('Poz yok.')
          }
          noMatch={t('Bu süzgeçle kayıt yok.')}
          done={null}
          hasAny={calc.positions.length > 0}
        />
      ) : filter.view === 'asm' ? (
        <PositionTable
          rows={visible}
          calc={calc}
          selected={rows.selected}
          onTick={rows.tick}
          onTickAll={rows.tickAll}
          onOpen={canEdit ? open : undefined}
        />
      ) : (
        <RollupTable rows={visible} calc={calc} />
      )}
      {edited && <PosSheet {...edited} calc={calc} material={material} onClose={close} />}
      {isPasting && <BulkSheet pid={material.pid} calc={calc} onApply={addPasted} onClose={close} />}
    </Panel>
  );
}

/** Keeps its text to itself, so that a key draws nothing else. */
function SearchField({ onSearch }: { onSearch: (text: string) => void }) {
  const [text, setText] = useState('');

  function type(typed: string) {
    setText(typed);
    onSearch(typed);
  }
  return <SearchBox value={text} onChangeText={type} placeholder={t('Poz no / profil / montaj ara…')} />;
}

const styles = StyleSheet.create({ controls: { gap: 8, padding: 12 } });
