/*
 * Renders the loading indicator from the state of the shared `Manager`, and sends presses of its
 * close button to `dismissLoading`.
 */
import { observer } from 'mobx-react-lite';
import { Modal, StyleSheet, View } from 'react-native';
import { Loading } from './Loading';
import { Manager } from './Manager';
import { dismissLoading } from './showLoading';

/**
 * The back key must not close the indicator, which goes away only through the `Manager`'s count.
 */
const ignoreBackKey = () => {};

/** Uses a native modal, which also covers other native modals like the album. */
export const LoadingLayer = observer(() => {
  // `options` and `appearances` are not observable. They change only when `visible` turns true,
  // and that renders this again.
  const { visible, options, appearances } = Manager.shared();
  const { onClosableDismiss, ...look } = options;
  return (
    <Modal
      transparent
      statusBarTranslucent
      animationType="fade"
      visible={visible}
      onRequestClose={ignoreBackKey}
    >
      <View style={styles.screen}>
        <Loading key={appearances} {...look} onClosePress={dismissLoading} />
      </View>
    </Modal>
  );
});

const styles = StyleSheet.create({
  screen: { flex: 1, alignItems: 'center', justifyContent: 'center' },
});
