// Runs the build files of Android projects as Gradle does, and prints what they set: a list for each project, with lines
// like "android.defaultConfig.minSdkVersion: 26". Gradle's own objects have stand-ins here, which take everything.
import groovy.json.JsonOutput
import org.codehaus.groovy.control.CompilerConfiguration

/** A block of a build file: notes each setting and each block inside by its place. */
class Block {
  String place = ''
  List settings

  def methodMissing(String name, given) {
    if (!given || !(given.last() instanceof Closure)) return note(name, given.join(', '))
    def inside = given.last()
    inside.delegate = new Block(place: "$place$name.", settings: settings)
    inside.resolveStrategy = Closure.DELEGATE_FIRST
    inside()
  }

  void propertyMissing(String name, value) { note(name, value) }

  def note(String name, value) {
    settings << "$place$name: $value".toString()
    "$name $value"
  }
}

/** What stands outside all blocks. */
class Project extends Block {
  File folder
  Map ext = [:]
  def JavaVersion = [VERSION_21: 21]
  def logger = [info: {}]
  def Delete = 'Delete'
  def buildDir = 'build'

  def getRootProject() { this }
  def file(name) { new File(folder, name) }
  def ext(Closure values) { ext.with(values) }
  def apply(Map what) { what.from ? run(what.from) : note('plugin', what.plugin) }

  def run(String name) {
    def shell = new GroovyShell(new CompilerConfiguration(scriptBaseClass: DelegatingScript.name))
    def script = shell.parse(file(name))
    script.setDelegate(this)
    script.run()
  }
}

println JsonOutput.toJson(args.collect {
  def root = new Project(folder: new File(it), settings: [])
  root.run('build.gradle')
  new Project(folder: new File(it, 'app'), ext: root.ext, settings: root.settings).run('build.gradle')
  root.settings
})
