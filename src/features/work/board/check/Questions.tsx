import { Fragment } from 'react';
import { StyleSheet, View } from 'react-native';
import { wt } from '@/core/server/webDict';
import { Button } from '@/kit/Button';
import { WT } from '@/kit/tables';
import { TrText } from '@/ui/TrText';
import type { AwAnswer } from '../records';
import { awIndices } from '../rulesReport';
import { ResultChoice } from './ResultChoice';
import type { CheckForm } from './useCheckForm';

const ANSWERS = ['ok', 'ret', 'na'] as const;

/** What the check asks, one by one or all at once. */
export function Questions({ check, reply, values, edit }: CheckForm) {
  const asked = awIndices(reply);
  const groupOf = (item: number | undefined) => (reply.short ? '' : (reply.groups[item ?? -1] ?? ''));

  function answer(items: readonly number[], found: AwAnswer) {
    edit({ items: { ...values.items, ...Object.fromEntries(items.map(item => [item, found])) } });
  }

  return (
    <>
      {reply.edit && (
        <View style={styles.question}>
          <TrText style={WT.bodyB}>{wt('hg.r_all')}</TrText>
          <ResultChoice options={ANSWERS} onChange={found => answer(asked, found)} />
        </View>
      )}
      {asked.map((item, i) => {
        const group = groupOf(item);
        return (
          <Fragment key={item}>
            {!!group && group !== groupOf(asked[i - 1]) && (
              <TrText role="heading" style={[WT.h3, styles.group]}>
                {wt(`hg.ckg.${check}.${group}`)}
              </TrText>
            )}
            <View style={styles.question}>
              <TrText style={WT.body}>{wt(`hg.ck.${check}.${item}`)}</TrText>
              <ResultChoice
                hint={wt(`hg.ck.${check}.${item}`)}
                options={ANSWERS}
                value={values.items[item]}
                onChange={reply.edit ? found => answer([item], found) : undefined}
              />
            </View>
          </Fragment>
        );
      })}
      {reply.edit && (
        <View style={styles.question}>
          <Button icon="check" title={wt('hg.r_all_ok')} onPress={() => answer(asked, 'ok')} />
          <TrText style={WT.note}>{wt('hg.r_all_ok_s')}</TrText>
        </View>
      )}
    </>
  );
}

const styles = StyleSheet.create({ question: { gap: 6 }, group: { marginTop: 6 } });
