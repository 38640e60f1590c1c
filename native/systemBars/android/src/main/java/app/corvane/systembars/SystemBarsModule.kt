package app.corvane.systembars

import android.graphics.Color
import android.os.Build
import androidx.core.view.WindowCompat
import expo.modules.kotlin.functions.Queues
import expo.modules.kotlin.modules.Module
import expo.modules.kotlin.modules.ModuleDefinition

/** React Native gives the bar below the app the look of the system's theme, not of the app's. */
class SystemBarsModule : Module() {
  override fun definition() = ModuleDefinition {
    Name("SystemBars")

    AsyncFunction("setNavigationButtons") { areLight: Boolean ->
      val window = appContext.throwingActivity.window
      // Before Android 8 its buttons are always light, and need the dark strip that is there.
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.O) {
        @Suppress("DEPRECATION")
        window.navigationBarColor = Color.TRANSPARENT
      }
      if (Build.VERSION.SDK_INT >= Build.VERSION_CODES.Q) {
        window.isNavigationBarContrastEnforced = false
      }
      WindowCompat.getInsetsController(window, window.decorView).isAppearanceLightNavigationBars = !areLight
    }.runOnQueue(Queues.MAIN)
  }
}
