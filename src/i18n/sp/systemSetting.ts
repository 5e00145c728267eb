/**
 * Holds the Spanish texts of the settings page, from price colours and theme to language and cache
 * clearing. The order modes come in pairs, a name and a Content entry that explains it. The
 * consent sentence is split in two: tAndCContent ends in a space so that tAndCLink can follow it
 * directly, and trimming that space would run the words together.
 */
export default {
  title: 'Ajustes',
  title1: 'Visualización de precios',
  title2: 'Modo de envío de órdenes',
  title3: 'Ajustes de apariencia',
  lightAdjustment: 'Pantalla siempre activa',
  cleanAll: 'Borrar caché',
  greenRaise: 'Verde sube, rojo baja',
  redRaise: 'Rojo sube, verde baja',
  permission: '¿Seguro que desea borrar la caché?',
  confirmClean: 'Borrar',
  tips: 'Aviso',
  doubleClick: 'Operación rápida con doble toque',
  doubleClickContent:
    'Toque dos veces el botón «Vender» o «Comprar» en la parte inferior del gráfico y la orden se procesará de inmediato.',
  oneClick: 'Operación rápida con un toque',
  oneClickContent:
    'Toque una vez el botón «Vender» o «Comprar» en la parte inferior del gráfico y la orden se procesará de inmediato.',
  twoStepClick: 'Orden en dos pasos',
  twoStepClickContent:
    'Toque el botón «Vender» o «Comprar» en la parte inferior del gráfico y complete la operación en la página de la orden.',
  tAndCContent: 'He entendido cómo funcionan los modos de envío de órdenes y acepto los ',
  tAndCLink: 'Términos y condiciones',
  language: 'Idioma',
  versionNo: 'Número de versión',
  lightMode: 'Modo claro',
  darkMode: 'Modo oscuro',
  followSystem: 'Según el sistema',
}
